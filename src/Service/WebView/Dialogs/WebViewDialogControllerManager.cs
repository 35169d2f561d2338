/*
 * Keeps controllers in the order in which they were added, so that the last one counts as topmost
 * and gets the back button.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korvath.Service.Internal;

/// <inheritdoc cref="IWebViewDialogControllerManager"/>
public sealed class WebViewDialogControllerManager : IWebViewDialogControllerManager
{
    private readonly List<IWebViewDialogController> _controllers = [];

    public bool TryGet([NotNullWhen(true)] out IWebViewDialogController? last)
    {
        last = _controllers.Count > 0 ? _controllers[^1] : null;
        return last is not null;
    }

    public bool Add(IWebViewDialogController? controller)
    {
        // Null is refused with false. A controller added twice stands in the list twice, and one
        // Remove takes out one entry.
        if (controller is not null) _controllers.Add(controller);
        return controller is not null;
    }

    public bool Remove(IWebViewDialogController? controller) => controller is not null && _controllers.Remove(controller);

    public void Clear() => _controllers.Clear();

    public bool Contains(IWebViewDialogController controller) => _controllers.Contains(controller);

    public bool OnBackButtonPressed()
    {
        if (!TryGet(out var last)) return false;
        // True says that there was a dialog to tell, even if it ignores the press; the list stays
        // as it is.
        last.Dialog.OnBackButtonPressed();
        return true;
    }
}
