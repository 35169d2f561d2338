namespace Korvath.Service.Internal;

/// <summary>What this device knows of a player's age. Each change is kept at once.</summary>
internal readonly record struct CoppaRecord(string? PlayerId)
{
    private const string Prefix = "Korvath.Service.TermsOfService.Data.Coppa.";

    public CoppaStatus Status
    {
        get => (CoppaStatus)Preferences.GetInt(Key("status"), (int)CoppaStatus.NONE);
        set => Set("status", (int)value);
    }

    /// <summary>The age that a child must reach to be none any more, not that of the child; -1 when nobody has asked.</summary>
    public int Age
    {
        get => Preferences.GetInt(Key("age"), -1);
        set => Set("age", value);
    }

    public static CoppaRecord Of(IService service) => new(service.GetPlayer().GetPlayerId());

    private string Key(string name) => $"{Prefix}{PlayerId}.{name}";

    private void Set(string name, int value)
    {
        Preferences.SetInt(Key(name), value);
        Preferences.Save();
    }
}
