using Honeymoor.Engine.Motion;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.Hud;

/// <summary>Base of every screen that lies over a battle: the name and the cameras of its map, its movements and the back key.</summary>
public abstract class BaseWidget : BasePanel
{
    private const int CameraCount = 3;

    private readonly List<CameraAsset> _cameraDataList = [];

    /// <summary>Popups that the screen itself wants the back key to close.</summary>
    protected List<BasePopup> EscapeWidgetTargetList { get; } = [];

    protected ITextHolder? mapNameText { get; set; }

    protected ITextHolder? stageNameText { get; set; }

    /// <summary>A button for each preset of the camera. Maps with fewer presets show fewer.</summary>
    protected IReadOnlyList<PlateButton> CameraButtons { get; set; } = [];

    /// <summary>Plays in real time, whatever the speed of the battle.</summary>
    protected AnimationPlayer? Animator
    {
        get;
        set
        {
            field = value;
            field?.UsesRealTime = true;
        }
    }

    /// <summary>The map that the screen lies over.</summary>
    protected BaseMap? MapObject { get; private set; }

    /// <summary>How many presets of the camera the map has.</summary>
    protected int CameraDataCount => _cameraDataList.Count;

    private static DataManager Player => DataManager.Instance;

    /// <summary>Gets the screen ready for the map that was entered.</summary>
    public virtual void InitializeWidget() { }

    /// <summary>The back key. True when there was nothing left to close.</summary>
    public virtual bool EscapeWidget() => !UIManager.Instance.TryEscapeTargetPopup();

    public virtual void SetMapName() => mapNameText?.Text = Texts.Find(MapObject?.Table?.MapNameTID ?? "");

    public virtual void SetStageName() { }

    public virtual void SetStartCamera() => SetCamera();

    public virtual void SetCameraOn()
    {
        // The map before may have had more presets.
        if (Player.CameraNum >= _cameraDataList.Count) Player.CameraNum = 0;
        for (var i = 0; i < CameraButtons.Count; i++) CameraButtons[i].IsSelected = i == Player.CameraNum;
    }

    /// <summary>Lets the camera look as the player chose for maps of this kind.</summary>
    public virtual void SetCamera()
    {
        if (CameraManager.Instance.SequencePlaying) return;
        SetCameraOn();
        CameraManager.Instance.SetCameraData(_cameraDataList.ElementAtOrDefault(Player.CameraNum));
    }

    /// <summary>Goes on to the next preset of the camera.</summary>
    public virtual void OnClickCamera() => OnClickCamera(Player.CameraNum + 1);

    public virtual void OnClickCamera(int num)
    {
        if (CameraManager.Instance.SequencePlaying || CameraManager.Instance.HasNextCameraData()) return;
        Player.CameraNum = num;
        SetCamera();
    }

    /// <summary>Binds the screen to a map.</summary>
    /// <param name="isEntered">The camera changes to the map's presets at once.</param>
    public virtual void SetMapObject(BaseMap? map, bool isEntered)
    {
        MapObject = map;
        _cameraDataList.Clear();
        if (map is not null) _cameraDataList.AddRange(map.CameraDataList);
        for (var i = 0; i < CameraButtons.Count; i++) CameraButtons[i].SetActive(i < _cameraDataList.Count);
        if (map is not null) SetMapName();
        if (isEntered) SetStartCamera();
    }

    public virtual void CloseAllPopup() { }

    public virtual void OpenReservedPopup() { }

    /// <summary>A preset of the map; none beyond its last.</summary>
    protected CameraAsset? GetCameraData(int num) => _cameraDataList.ElementAtOrDefault(num);

    public void RegistEscapeTarget(BasePopup? targetPopup)
    {
        if (targetPopup is not null && !EscapeWidgetTargetList.Contains(targetPopup)) EscapeWidgetTargetList.Add(targetPopup);
    }

    public bool PlayAnimation(string name, int layer = -1, float time = 0f) => Animator is not null && Animator.Play(name, layer, time);

    public override void SetText()
    {
        base.SetText();
        SetMapName();
    }

    protected void AddCameraButtons() => CameraButtons = [.. Enumerable.Range(0, CameraCount).Select(num => new PlateButton($"{num + 1}")
    {
        Form = PlateButtonForm.Sign, Surface = "plate.plum", Height = 66f, OnClick = () => OnClickCamera(num),
    })];

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The language may have changed while the screen was away.
        if (HasStarted) SetText();
    }
}
