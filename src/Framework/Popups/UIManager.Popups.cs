namespace Honeymoor.Framework;

public sealed partial class UIManager
{
    /// <summary>Popups that wait for their group. A group with a queue is busy, even if nobody waits in it.</summary>
    private readonly Dictionary<int, Queue<BasePopup>> _popupQueueDict = [];

    /// <summary>Opened popups, the latest last; the back key closes the uppermost.</summary>
    private readonly List<BasePopup> _escapeTargetPopupList = [];

    /// <summary>Whether the group is busy. A free one becomes busy by the question, unless it is only checked.</summary>
    public bool IsPopupQueuingUp(int groupID, bool checkOnly)
    {
        if (_popupQueueDict.ContainsKey(groupID)) return true;
        if (!checkOnly) _popupQueueDict.Add(groupID, []);
        return false;
    }

    public void EnQueuePopup(int groupID, BasePopup popup)
    {
        if (_popupQueueDict.TryGetValue(groupID, out var queue) && !queue.Contains(popup)) queue.Enqueue(popup);
    }

    /// <summary>The popup whose turn it is. A group in which nobody waits any more becomes free.</summary>
    public BasePopup? DeQueuePopup(int groupID)
    {
        if (!_popupQueueDict.TryGetValue(groupID, out var queue)) return null;
        BasePopup? next = null;
        while (!next.Exists() && queue.TryDequeue(out next)) { }
        if (queue.Count == 0) _popupQueueDict.Remove(groupID);
        return next.OrNone();
    }

    public int GetQueueCount(int groupID) => _popupQueueDict.TryGetValue(groupID, out var queue) ? queue.Count : 0;

    /// <summary>What the group shows now; a busy one may also be held back for a while. Asked in each frame, so it leaves no garbage.</summary>
    public BasePopup? FindShown(int groupID)
    {
        foreach (var popup in _escapeTargetPopupList)
        {
            if (popup is { IsDestroyed: false, IsActive: true } && popup.GroupID == groupID) return popup;
        }
        return null;
    }

    /// <summary>Sends all waiting popups of a group away; the group stays busy.</summary>
    public void FlushPopupQueue(int groupID)
    {
        if (_popupQueueDict.TryGetValue(groupID, out var queue)) queue.Clear();
    }

    public void FlushingAllQueue() => _popupQueueDict.Clear();

    public void RegistEscapePopupTarget(BasePopup popup)
    {
        if (!_escapeTargetPopupList.Contains(popup)) _escapeTargetPopupList.Add(popup);
    }

    public void UnRegistEscapePopupTarget(BasePopup popup) => _escapeTargetPopupList.Remove(popup);

    /// <summary>What opened last and is still open.</summary>
    public BasePopup? LatestPopup => _escapeTargetPopupList.FindLast(static popup => popup is { IsDestroyed: false, IsActive: true });

    /// <summary>
    /// What the back key closes: the uppermost popup that heeds it. That is the latest one, unless it came up below the messages of the scene.
    /// </summary>
    public BasePopup? EscapeTarget
    {
        get
        {
            BasePopup? top = null;
            foreach (var popup in _escapeTargetPopupList)
            {
                if (popup is { IsDestroyed: false, IsActive: true, IgnoreEscapeTarget: false } && !(OrderOf(popup) < OrderOf(top))) top = popup;
            }
            return top;

            static int? OrderOf(BasePopup? popup) => popup?.Object.GetComponentInParent<Canvas>()?.DrawOrder;
        }
    }

    /// <summary>Whether something is open that lies in front of everything, be it a menu, a question or news.</summary>
    public bool IsPopupInFront => _escapeTargetPopupList.Exists(static popup => popup is { IsDestroyed: false, IsActive: true, IsAside: false });

    /// <summary>Whether something has opened that no picture shows yet.</summary>
    public bool IsAnyPopupComing => _escapeTargetPopupList.Exists(static popup => popup is { IsDestroyed: false, IsActive: true, IsComing: true });

    /// <summary>Whether a popup of the present scene opens as soon as it has what it needs for that.</summary>
    public bool IsAnyPopupAwaited()
    {
        var popups = new List<BasePopup>();
        RootCanvas?.CollectComponents(popups);
        return popups.Exists(static popup => popup.WaitForOpen);
    }

    public void ResetEscapePopupTargets() => _escapeTargetPopupList.Clear();

    /// <summary>The back key: closes the uppermost popup that heeds it. False when there is none.</summary>
    public bool TryEscapeTargetPopup()
    {
        if (EscapeTarget is not { } popup) return false;
        // Popups that wait in the queue would open at once, so the key is taken but does nothing.
        if (GetQueueCount(popup.GroupID) == 0) popup.EscapePopup();
        return true;
    }

    /// <summary>Steps that open a popup once it is ready to be shown.</summary>
    public static IEnumerator<Wait> OpenPopup(BasePopup popup)
    {
        if (!popup.CanOpenDirectly) yield return Wait.For(popup.WaitForOpenPopup());
        popup.OpenPopup();
    }
}
