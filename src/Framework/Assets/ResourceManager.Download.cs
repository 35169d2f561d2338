namespace Honeymoor.Framework;

/// <summary>The way from the start of the program to loaded tables: changed catalogues, what to download, the download, the tables.</summary>
public sealed partial class ResourceManager
{
    public const string DownloadLabel = "Default";

    private AssetHandle<long>? _downloadHandle;
    private Exception? _loadException;
    private Step _step;

    /// <summary>The tables are those of the present files.</summary>
    private bool _isLoaded;

    private enum Step
    {
        None,
        UpdateChecking,
        Updating,
        DownloadChecking,
        Downloading,
        Loading,
        ResourceChecked,
    }

    public event Action? DownloadStarted;

    /// <summary>Told with the progress, from 0 to 1, whenever somebody asks for it.</summary>
    public event Action<float>? DownloadReported;

    public event Action? DownloadFinished;

    public bool UpdateChecking => _step == Step.UpdateChecking;

    public bool Updating => _step == Step.Updating;

    public bool DownloadChecking => _step == Step.DownloadChecking;

    /// <summary>Also after the download failed; see <see cref="GetDownloadException"/>.</summary>
    public bool Downloading => _step == Step.Downloading;

    public bool Loading => _step == Step.Loading;

    /// <summary>Everything is there, the tables are loaded.</summary>
    public bool ResourceChecked => _step == Step.ResourceChecked;

    /// <summary>The player declined the download.</summary>
    public bool DownloadCanceled { get; private set; }

    /// <summary>Starts the whole way. A service that can't be reached counts as one without news.</summary>
    public void CheckForCatalogUpdates()
    {
        _step = Step.UpdateChecking;
        Follow(Assets.CheckForCatalogUpdates(), changed =>
        {
            if (changed is { Count: > 0 }) UpdateCatalogs(changed);
            else CheckDownloadSize(DownloadLabel);
        });
    }

    public void UpdateCatalogs(IReadOnlyList<string> catalogs)
    {
        ClearData();
        ForgetTables();
        _step = Step.Updating;
        Follow(Assets.UpdateCatalogs(catalogs), _ => CheckDownloadSize(DownloadLabel));
    }

    /// <summary>Asks the player when something is missing, whose answer is <see cref="DownloadAsset"/>; else loads the tables, unless that was done.</summary>
    public void CheckDownloadSize(string label)
    {
        _step = Step.DownloadChecking;
        Follow(Assets.GetDownloadSize(label), size =>
        {
            if (size > 0) FrameworkEvents.DownloadPopup.Raise(label, size);
            else if (_isLoaded) _step = Step.ResourceChecked;
            else CompleteDownload();
        });
    }

    /// <summary>Downloads and then loads the tables. A failure stays to be read and nothing is loaded after it.</summary>
    public void DownloadAsset(string label)
    {
        ForgetTables();
        _step = Step.Downloading;
        _downloadHandle?.Release();
        _downloadHandle = Assets.Download(label);
        DownloadStarted?.Invoke();
        _downloadHandle.Completed += done =>
        {
            if (done.Error is not null || done != _downloadHandle) return;
            DownloadFinished?.Invoke();
            CompleteDownload();
        };
    }

    /// <summary>1 when nothing is being downloaded.</summary>
    public float GetDownloadProgress()
    {
        if (!Downloading || _downloadHandle is not { IsValid: true } handle) return 1f;
        DownloadReported?.Invoke(handle.Progress);
        return handle.Progress;
    }

    /// <summary>Why the download, or the loading of the tables after it, failed.</summary>
    public Exception? GetDownloadException() => _downloadHandle?.Error ?? _loadException;

    public void CompleteDownload()
    {
        _downloadHandle?.Release();
        _downloadHandle = null;
        _ = LoadData();
    }

    public async Task LoadData()
    {
        _step = Step.Loading;
        _loadException = null;
        try
        {
            await TableManager.Instance.LoadDataAsync();
            _isLoaded = true;
            _step = Step.ResourceChecked;
        }
        catch (Exception error)
        {
            _loadException = error;
            Runtime.Log.Error("The design tables can't be loaded", error);
        }
    }

    public void SetDownloadCanceled(bool canceled)
    {
        DownloadCanceled = canceled;
        FrameworkEvents.DownloadCanceled.Raise(canceled);
    }

    /// <summary>Forgets how far the way was gone, and its failure.</summary>
    public void ResetDownloadChecked()
    {
        _step = Step.None;
        _loadException = null;
        _downloadHandle?.Release();
        _downloadHandle = null;
    }

    private void ForgetTables()
    {
        _isLoaded = false;
        TableManager.Instance.ForgetAhead();
    }

    private void Follow<T>(AssetHandle<T> handle, Action<T?> next) => handle.Completed += done =>
    {
        if (done.Error is { } error) Runtime.Log.Warning($"Asset delivery: {error.Message}");
        next(handle.Result);
        handle.Release();
    };
}
