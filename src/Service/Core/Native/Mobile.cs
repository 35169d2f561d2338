namespace Korvath.Service;

/// <summary>Texts by key that the game shares with the platform's own code, apart from its preferences.</summary>
public interface IMobile
{
    string LoadData(string key, string defaultValue);
    void SaveData(string key, string value);
    void SaveData(IReadOnlyDictionary<string, string>? keyValues);
    void ClearData();
}

/// <summary>The platform's <see cref="IMobile"/>, or one that was put in its place.</summary>
public static class Mobile
{
    public static IMobile Instance => SingletonLazy<Choice>.Instance.Custom ?? SingletonLazy<Choice>.Instance.Native;

    /// <summary>Puts another one in place; none takes it away.</summary>
    public static void SetNative(IMobile? native) => SingletonLazy<Choice>.Instance.Custom = native;

    private sealed class Choice
    {
        public IMobile Native { get; } = Phone.Android is { } android ? new MobileAndroid(android) : new MobileDefault();

        public IMobile? Custom { get; set; }
    }
}

/// <summary>Keeps the texts with the SDK's preferences, where no platform has a place for them.</summary>
public class MobileDefault : IMobile
{
    private const string SettingKey = "Korvath.Mobile";

    private readonly string _typeName;

    public MobileDefault() : this("Korvath.Service.Core.Utility.MobileDefault") { }

    protected MobileDefault(string typeName) => _typeName = typeName;

    public virtual void SaveData(string key, string value)
    {
        var trace = new Trace(_typeName, "SaveData(key, value)");
        trace.Log("Param.Key", key);
        trace.Log("Param.Value", value);
        SaveDataInternal(new Dictionary<string, string> { [key] = value });
        trace.Log("Return");
    }

    public virtual void SaveData(IReadOnlyDictionary<string, string>? keyValues)
    {
        var trace = new Trace(_typeName, "SaveData(keyValues)");
        trace.Log("Param.KeyValues", keyValues);
        if (keyValues is { Count: > 0 }) SaveDataInternal(keyValues);
        trace.Log("Return");
    }

    public virtual string LoadData(string key, string defaultValue)
    {
        var trace = new Trace(_typeName, "LoadData(key, defaultValue)");
        trace.Log("Param.Key", key);
        trace.Log("Param.DefaultValue", defaultValue);
        var value = LoadDataInternal(key, defaultValue);
        trace.Log("Return", value);
        return value;
    }

    public virtual void ClearData()
    {
        var trace = new Trace(_typeName, "ClearData()");
        trace.Log("Param");
        ClearDataInternal();
        trace.Log("Return");
    }

    protected virtual string LoadDataInternal(string key, string defaultValue) => Preferences.GetString(SettingKey, defaultValue, [key]) ?? defaultValue;

    protected virtual void SaveDataInternal(IReadOnlyDictionary<string, string> keyValues)
    {
        foreach (var (key, value) in keyValues) Preferences.SetString(SettingKey, value, [key]);
        Preferences.Save();
    }

    /// <summary>Removes these texts alone.</summary>
    protected virtual void ClearDataInternal() => Preferences.Reset(SettingKey);
}
