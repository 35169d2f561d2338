using System.Numerics;

namespace Honeymoor.Framework;

public static partial class Core
{
    /// <summary>Rates of the design data are in ten-thousandths.</summary>
    public const float Percentage = 10000f;

    /// <summary>Where the paths begin that design rows name.</summary>
    public const string AssetDirectory = "Assets/AssetResources/";

    /// <summary>Degrees between two unit vectors.</summary>
    public static float GetDegree(Vector3 a, Vector3 b) => MathF.Acos(Math.Clamp(Vector3.Dot(a, b), -1f, 1f)) * (180f / MathF.PI);

    /// <summary>Bytes as "12.50MB".</summary>
    public static string GetResourceSizeText(long size)
    {
        string[] units = ["Byte", "KB", "MB", "GB"];
        var (amount, unit) = ((double)size, 0);
        while (amount >= 1000d && unit < units.Length - 1)
        {
            amount /= 1024d;
            unit++;
        }
        return string.Create(Texts.Culture, $"{amount:0.00}{units[unit]}");
    }

    /// <summary>A new object of a template; none when there is no such template.</summary>
    public static SceneObject? Instantiate(string path, SceneObject? parent = null) => InstantiateAsync(path, parent).Result;

    public static AssetHandle<SceneObject> InstantiateAsync(string path, SceneObject? parent = null, Vector3? position = null, float? turn = null) =>
        ResourceManager.Instance.Assets.Instantiate(AssetDirectory + path, parent, position, turn);

    /// <summary>The asset of a key, loaded once and kept until the key is released. None when it is unknown, of another type or can't be read.</summary>
    /// <param name="dir">Empty when the path is the whole key.</param>
    public static T? LoadAsset<T>(string path, string dir = AssetDirectory) where T : class
    {
        var handle = Load<T>(dir + path, static (assets, key) => assets.Load<T>(key));
        // What is still on its way is needed now.
        if (!handle.IsDone) handle = Register(dir + path, ResourceManager.Instance.Assets.Load<T>(dir + path));
        return handle.Result;
    }

    /// <summary>The same without holding up the frame. The task fails when the asset can't be read.</summary>
    public static Task<T?> LoadAssetAsync<T>(string path, string dir = AssetDirectory) where T : class =>
        Load<T>(dir + path, static (assets, key) => assets.LoadAsync<T>(key)).Task;

    /// <summary>All assets of a type under a label, kept until <see cref="ReleaseLabel"/>.</summary>
    public static IReadOnlyList<T> LoadAssets<T>(string label) where T : class =>
        Load<IReadOnlyList<T>>(label, static (assets, key) => assets.LoadAll<T>(key)).Result ?? [];

    public static async Task<IReadOnlyList<T>> LoadAssetsAsync<T>(string label) where T : class =>
        await Load<IReadOnlyList<T>>(label, static (assets, key) => assets.LoadAllAsync<T>(key)).Task ?? [];

    /// <summary>The first asset of a type under a label.</summary>
    public static async Task<T?> LoadAssetAsyncWithLabel<T>(string label) where T : class => (await LoadAssetsAsync<T>(label)).FirstOrDefault();

    public static void ReleaseLabel(string label) => ResourceManager.Instance.RemoveResourceHandle(label);

    private static AssetHandle<T> Load<T>(string key, Func<Engine.Assets, string, AssetHandle<T>> load)
    {
        var resources = ResourceManager.Instance;
        return resources.FindResourceHandle(key) as AssetHandle<T> ?? Register(key, load(resources.Assets, key));
    }

    private static AssetHandle<T> Register<T>(string key, AssetHandle<T> handle)
    {
        var resources = ResourceManager.Instance;
        resources.AddResourceHandle(key, handle);
        // A failure must not stand in the way of the next attempt.
        handle.Completed += done =>
        {
            if (done.Error is null || resources.FindResourceHandle(key) != done) return;
            resources.Runtime.Log.Error($"Asset \"{key}\"", done.Error);
            resources.RemoveResourceHandle(key);
        };
        return handle;
    }
}
