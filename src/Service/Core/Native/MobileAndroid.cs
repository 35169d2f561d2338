/*
 * Backs MobileDefault with Android's shared preferences. The base class keeps the public calls and
 * their tracing; the overrides here do the work, reading through GetData and changing through
 * Edit, both on the object that GetPref keeps.
 */
namespace Korvath.Service;

/// <summary>Keeps the texts where the platform's own code of the SDK finds them.</summary>
public sealed class MobileAndroid(IAndroid android) : MobileDefault("Korvath.Service.Core.Utility.MobileAndroid")
{
    private const string FileName = "cpp_native_shared";

    private IAndroidObject? _sharedPreferences;

    /// <summary>The platform's preferences, fetched once.</summary>
    public IAndroidObject GetPref()
    {
        if (_sharedPreferences is not null) return _sharedPreferences;
        // The first use needs a current activity; later ones do without, as the preferences come
        // from the application's context.
        using var context = android.CurrentActivity!.Call<IAndroidObject>("getApplicationContext");
        return _sharedPreferences = context.Call<IAndroidObject>("getSharedPreferences", FileName, 0);
    }

    public T GetData<T>(string dataType, string key, T def) => GetPref().Call<T>("get" + dataType, key, def);

    protected override string LoadDataInternal(string key, string defaultValue) => GetData("String", key, defaultValue);

    protected override void SaveDataInternal(IReadOnlyDictionary<string, string> keyValues) => Edit(editor =>
    {
        foreach (var (key, value) in keyValues) editor.Call("putString", key, value);
    }, "apply");

    protected override void ClearDataInternal() => Edit(static editor => editor.Call("clear"), "commit");

    /// <summary>
    /// Changes are gathered in one editor and take effect with the finishing call, so if a change
    /// throws, none is stored.
    /// </summary>
    private void Edit(Action<IAndroidObject> change, string finish)
    {
        using var editor = GetPref().Call<IAndroidObject>("edit");
        change(editor);
        editor.Call(finish);
    }
}
