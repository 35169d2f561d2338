namespace Network;

/// <summary>How the party gets to see a fight that the server has fought.</summary>
public sealed partial class Client
{
    /// <summary>Leads to the latest fight that came while the party was in another one.</summary>
    private Action? _unseenFight;

    /// <summary>Shows a fight at once. A party that has begun another one meanwhile ends that first.</summary>
    private void ShowFight(eDefineMapType type, Action show)
    {
        if (World is { IsElsewhere: true, MapTable: { } map } && map.MapType != type) _unseenFight = show;
        else show();
    }

    private void ShowUnseenFight()
    {
        if (_unseenFight is not { } show || World is { IsElsewhere: true }) return;
        _unseenFight = null;
        show();
    }
}
