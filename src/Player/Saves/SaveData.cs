namespace Honeymoor.Game.Player;

/// <summary>The settings of a device and, for each player on it, their own. Its members are named as in the file.</summary>
public sealed class SaveData
{
    internal const int DefaultFrameRate = 45;

    public int Version = 1;

    /// <summary>The frame rate was chosen by the player or for a weak device.</summary>
    public bool FrameRateChanged;

    public float musicVolume = 0.5f;
    public float effectVolume = 0.75f;
    public bool sleepMode = true;
    public bool damageFont = true;
    public bool skillEffect = true;
    public bool IsLowSpec;
    public int FrameRate = DefaultFrameRate;
    public long brevansID;
    public int formationNum;
    public bool questPanelFolded;
    public bool userProfilePanelFolded;
    public Dictionary<long, BrevansSaveData> BrevansSaveDataDict = [];
    public Dictionary<eDefineMapType, int> CameraDict = [];

    /// <summary>The choices of the player last selected, made when there are none yet.</summary>
    public BrevansSaveData GetBrevansData()
    {
        if (BrevansSaveDataDict.TryGetValue(brevansID, out var own)) return own;
        BrevansSaveDataDict.Add(brevansID, own = new BrevansSaveData());
        DataManager.Instance.SaveData();
        return own;
    }
}
