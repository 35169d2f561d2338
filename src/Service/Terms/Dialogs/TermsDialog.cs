using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Korvath.Service.Internal;

/// <summary>
/// A question to the player. It answers once, and is gone then: by its buttons or the back key. One that goes with its scene
/// answers like the back key.
/// </summary>
public abstract class TermsDialog<TAnswer>(Dialog dialog) : Component, ICloseUi
{
    private ResultDelegate<TAnswer>? _onCloseListener;

    private protected Dialog Dialog => dialog;

    /// <summary>What a player says who doesn't want to answer.</summary>
    protected abstract TAnswer Refusal { get; }

    private protected static IService Service => ServiceFactory.GetService();

    private static IUiContainer Container => Service.GetCommonUi().GetExtension().GetUiContainer();

    /// <summary>For the back key.</summary>
    public virtual void Close(ResultDelegate? listener)
    {
        Answer(Refusal);
        listener?.Invoke();
    }

    protected void Open(ResultDelegate<TAnswer>? onCloseListener)
    {
        _onCloseListener = onCloseListener;
        dialog.SetActive(true);
        dialog.Open();
        Container.Add(this);
    }

    protected void Answer(TAnswer answer)
    {
        var listener = _onCloseListener;
        _onCloseListener = null;
        Container.Remove(this);
        dialog.SetActive(false);
        dialog.Destroy();
        listener?.Invoke(answer);
    }

    protected override void OnDestroyed()
    {
        if (_onCloseListener is not null) Answer(Refusal);
    }
}
