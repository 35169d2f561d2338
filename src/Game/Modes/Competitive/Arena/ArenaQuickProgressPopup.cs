/*
 * Runs a number of quick matches one after the other and shows how far it has come.
 * StartQuickMatch resets the state and opens the popup; from then on OnFrame decides in each frame
 * whether to wait, pause, ask for the next match or close. UpdateEvent ends the wait when a result
 * or a failure arrives. Stopping only sets _isStopping, which OnFrame heeds once no match is under
 * way, and closing leads through OnDisabled to Finished.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>Asks for one quick match after the other, at a calm pace. Whatever ends the run, what was fought until then counts.</summary>
public sealed class ArenaQuickProgressPopup : BasePopup
{
    private readonly ArenaEntry _entry = new();
    private readonly Label _countText = new() { Size = 64f, Color = "value", Align = TextAlign.Center };
    private readonly Gauge _gauge = new() { Height = 30f };
    /// <summary>
    /// _currCount counts the matches asked for, including one that is still under way.
    /// </summary>
    private int _totalCount, _currCount, _formation;
    /// <summary>
    /// Seconds of real time: the pause still to wait, and how long the current match has been
    /// waited for.
    /// </summary>
    private float _delayTime, _battleTime;
    private bool _isStopping;

    public ArenaQuickProgressPopup()
    {
        (nameTID, descTID, confirmTID) = ("UI_Arena_Quick", "UI_Arena_Quick_Progress", "UI_Arena_Quick_Stop");
    }

    /// <summary>It goes when the last result is there.</summary>
    public bool AutoClose { get; init; } = true;

    /// <summary>Told when no more matches come.</summary>
    public required Action Finished { get; init; }

    /// <summary>
    /// State is reset before the popup opens, so that no frame sees the stop flag or the count of
    /// the last run.
    /// </summary>
    public void StartQuickMatch(int count, int formation)
    {
        (_totalCount, _currCount, _formation) = (count, 0, formation);
        (_delayTime, _battleTime, _isStopping) = (0f, 0f, false);
        _entry.End();
        OpenPopup();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // A result that nobody waits for is left alone here.
        if (data.Type == EventType.ArenaResult && _entry.IsWaiting)
        {
            _entry.End();
            // The wait for the match counts towards the pause. With a delay of 3 seconds, a match
            // of 1.2 leaves 1.8 to wait, and one of 5 leaves none.
            _delayTime = MathF.Max(TableManager.Instance.Constants.QuickMatchDelayTime - _battleTime, 0f);
            _battleTime = 0f;
        }
        else if (data.Type == EventType.ArenaEnterFailed)
        {
            _entry.End();
            _isStopping = true;
        }
    }

    /// <summary>A match that is under way still counts, so its result is waited for.</summary>
    public void OnClickStop() => _isStopping = true;

    public override void OnClickClose() => OnClickStop();

    public override void OnClickConfirm() => OnClickStop();

    /// <summary>
    /// Escape asks for a stop like the buttons do; the popup itself closes later, from OnFrame.
    /// </summary>
    public override bool EscapePopup()
    {
        OnClickStop();
        return false;
    }

    protected override Control CreateLayout()
    {
        var dialog = Wire(new Dialog { Content = [Description(), _countText, _gauge], Buttons = [ConfirmButton(ButtonKind.Plain)] });
        dialog.CloseButton.SetActive(false);
        return dialog;
    }

    protected override void OnFrame()
    {
        if (_entry.CheckLost()) _isStopping = true;
        // The order matters: a match under way comes before a stop. A stop then skips the pause,
        // while a run that reached its count lets the last pause pass first.
        if (_entry.IsWaiting) _battleTime += Clock.RealDelta;
        else if (_isStopping || _currCount >= _totalCount && _delayTime <= 0f)
        {
            if (AutoClose) ClosePopup();
        }
        else if (_delayTime > 0f) _delayTime -= Clock.RealDelta;
        else StartNextMatch();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Reported only when the popup itself was switched off. If ActiveSelf still holds, the run
        // isn't over.
        if (!Object.ActiveSelf) Finished();
    }

    private void StartNextMatch()
    {
        _currCount++;
        _countText.Text = string.Create(Texts.Culture, $"({_currCount}/{_totalCount})");
        // Counts the match that starts now: the first of 4 sets the gauge to 0.25. The cast keeps
        // the division from being one of integers.
        _gauge.Value = (float)_currCount / _totalCount;
        _battleTime = 0f;
        _entry.Ask(_formation, isQuick: true);
    }
}
