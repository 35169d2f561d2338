/*
 * Steps through the events of the asset, one frame at a time. Each frame first advances the
 * running players, then runs events in order until a wait, a camera event, a failure or a closed
 * barrier ends the frame. A barrier is closed while _currEventOrder is below _nextEventOrder, and
 * CountDown opens it. Tweens and players are kept twice, in a flat list and under a name, so that
 * a named group can be ended without touching the rest.
 */
using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.DevTools.Scenes;

/// <summary>
/// Plays the events of a staged scene in their order. Those between two barriers happen in one frame, unless a wait or a camera
/// ends it; a barrier holds until the last wait is over and the camera stands still.
/// </summary>
public sealed partial class AdMakerSequence(AdMakerAsset adMakerData, IReadOnlyList<(string Name, SceneObject Object)> objectList) : Component
{
    private readonly List<Tween> _eventTweenerList = [];
    /// <summary>
    /// The key is the event name followed by the object name: two tweens of "Move" on "Hero" share
    /// the list under "MoveHero".
    /// </summary>
    private readonly Dictionary<string, List<Tween>> _eventTweenerDict = new(StringComparer.Ordinal);
    private readonly List<AdMakerEvnetPlayer> _eventPlayerList = [];
    private readonly Dictionary<string, List<AdMakerEvnetPlayer>> _eventPlayerDict = new(StringComparer.Ordinal);
    private float _eventWaitTime;

    /// <summary>Barriers met so far, and how many of them have opened again.</summary>
    private int _nextEventOrder, _currEventOrder;

    /// <summary>The next event to happen.</summary>
    public int EventDataNum { get; private set; }

    /// <summary>
    /// True once the last event has been taken up, even if it failed, because the number rises
    /// before the event runs.
    /// </summary>
    public bool IsFinished => EventDataNum >= adMakerData.EventDataCount;

    /// <summary>None when nothing has the name.</summary>
    public SceneObject? FindObject(string name)
    {
        foreach (var (known, found) in objectList)
        {
            if (known == name) return found;
        }
        return null;
    }

    protected override void OnFrame()
    {
        if (IsFinished) return;
        UpdatePlayers();
        while (adMakerData.GetEventData(EventDataNum) is { } data)
        {
            // Checked before the number rises, so the event behind a closed barrier stays the next
            // one.
            if (_currEventOrder < _nextEventOrder)
            {
                CountDown();
                return;
            }
            // Raised before the event runs; otherwise one that throws would be tried again in
            // every frame.
            EventDataNum++;
            Runtime.Log.Info($"{data.Description}: {data.Type}");
            try
            {
                Run(data);
            }
            catch (Exception error) when (error is FormatException or IndexOutOfRangeException or OverflowException or InvalidOperationException)
            {
                // Whoever writes the scene sees what is wrong and how it goes on.
                Runtime.Log.Error($"{data.Description}: {data.Type}", error);
                return;
            }
            if (data.Type is AdMakerEventType.Wait or AdMakerEventType.Camera) return;
        }
    }

    private void CountDown()
    {
        // Waiting, opening and going on take separate frames. With 0.05 s left and a frame of 0.1
        // s, the first frame leaves -0.05, the second opens the barrier if the camera is still,
        // and the third runs the next event.
        if (_eventWaitTime > 0f) _eventWaitTime -= Clock.Delta;
        else if (!CameraManager.Instance.SequencePlaying) _currEventOrder++;
    }

    private void UpdatePlayers()
    {
        // Backwards, since RemoveAt shifts the entries behind it and a forward loop would skip
        // one.
        for (var i = _eventPlayerList.Count - 1; i >= 0; i--)
        {
            var player = _eventPlayerList[i];
            player.Update(Clock.Delta);
            if (player.IsPlaying) continue;
            _eventPlayerList.RemoveAt(i);
            if (player.EventName.Length > 0) _eventPlayerDict.GetValueOrDefault(player.EventName)?.Remove(player);
        }
    }

    private void AddEventTweener(Tween tweener, string eventName, string name)
    {
        _eventTweenerList.Add(tweener);
        if (!string.IsNullOrWhiteSpace(eventName)) File(_eventTweenerDict, eventName + name, tweener);
    }

    private void AddEventPlayer(AdMakerEvnetPlayer player, string eventName, string name)
    {
        _eventPlayerList.Add(player);
        if (string.IsNullOrWhiteSpace(eventName)) return;
        player.EventName = eventName + name;
        File(_eventPlayerDict, player.EventName, player);
    }

    private static void File<T>(Dictionary<string, List<T>> files, string key, T entry)
    {
        if (!files.TryGetValue(key, out var list)) files.Add(key, list = []);
        list.Add(entry);
    }

    private void KillEventTweener(string eventName, string name)
    {
        // Remove also hands over the list, so the group is out of the dictionary before its tweens
        // are stopped and taken from the flat list.
        if (!_eventTweenerDict.Remove(eventName + name, out var tweeners)) return;
        foreach (var tweener in tweeners)
        {
            tweener.Stop();
            _eventTweenerList.Remove(tweener);
        }
    }

    private void KillEventPlayer(string eventName, string name)
    {
        // Players are not stopped but dropped: UpdatePlayers no longer reaches them.
        if (_eventPlayerDict.Remove(eventName + name, out var players)) _eventPlayerList.RemoveAll(players.Contains);
    }

    private void KillAllEventTweener()
    {
        _eventTweenerList.ForEach(static tweener => tweener.Stop());
        _eventTweenerList.Clear();
        _eventTweenerDict.Clear();
    }

    private void KillAllEventPlayer()
    {
        _eventPlayerList.Clear();
        _eventPlayerDict.Clear();
    }
}
