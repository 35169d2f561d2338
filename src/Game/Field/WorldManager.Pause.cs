using Honeymoor.Game.View;

namespace Honeymoor.Game.Field;

/// <summary>What holds the world still. Full pauses are counted; a semi-pause stops all but those who play a part in a scene.</summary>
public sealed partial class WorldManager
{
    private readonly List<BaseObject> _semiPausedList = [];
    private int _pauseCount;
    private bool _isSemiPaused;
    private bool _forcePause;

    /// <summary>Nothing in the world moves, fights or plays its part in a quest.</summary>
    public bool Pause => _pauseCount > 0 || _isSemiPaused || _forcePause;

    public bool SemiPause => _pauseCount == 0 && _isSemiPaused;

    /// <summary>Those held by the semi-pause may appear and stand idle.</summary>
    public bool SemiPausePlayEnabled { get; set; }

    /// <summary>Every call with true needs one with false.</summary>
    public void SetPause(bool pause)
    {
        _pauseCount = Math.Max(0, _pauseCount + (pause ? 1 : -1));
        OnPauseChanged();
    }

    /// <summary>The connection is being restored.</summary>
    public void SetForcedPause(bool pause)
    {
        _forcePause = pause;
        OnPauseChanged();
    }

    public void SetSemiPause(bool pause)
    {
        _isSemiPaused = pause;
        SemiPausePlayEnabled = false;
        FreeSemiPaused();
        EventManager.Instance.DispatchEvent(EventType.Pause);
    }

    /// <summary>Gives an object a part in the scene for which the world holds still.</summary>
    public void AddSemiPaused(BaseObject? target)
    {
        if (target is null) return;
        target.SetSemiPaused(true);
        target.SetSemiPausePlayed(false);
        if (!_semiPausedList.Contains(target)) _semiPausedList.Add(target);
    }

    public void RemoveSemiPaused(BaseObject? target)
    {
        if (target is null) return;
        target.SetSemiPaused(false);
        target.SetSemiPausePlayed(false);
        _semiPausedList.Remove(target);
    }

    /// <summary>All who have a part in the scene have played it.</summary>
    public bool IsSemiPausePlayed()
    {
        foreach (var target in _semiPausedList)
        {
            if (target.Exists() && !target.SemiPausePlayed) return false;
        }
        return true;
    }

    bool IGameWorld.PlaySemiPause()
    {
        SemiPausePlayEnabled = true;
        return IsSemiPausePlayed();
    }

    private void OnPauseChanged()
    {
        FreeSemiPaused();
        EventManager.Instance.DispatchEvent(EventType.Pause);
        // A camera on its way to a boss is what a semi-pause waits for, so that one lets it go on.
        CameraManager.Instance.PauseSequence(Pause && !SemiPause);
    }

    /// <summary>Once nothing holds the world any more, those who had a part in a scene move on too.</summary>
    private void FreeSemiPaused()
    {
        if (Pause) return;
        for (var i = 0; i < _semiPausedList.Count; i++)
        {
            if (_semiPausedList[i].Exists()) _semiPausedList[i].SetSemiPaused(false);
        }
        _semiPausedList.Clear();
    }
}
