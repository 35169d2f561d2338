using Honeymoor.Engine.Motion;
using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Features.Heroes.Formation;

/// <summary>
/// One place of the formation with the hero who stands there. One tap selects, two take the hero out, and a drag carries
/// them to another place or away.
/// </summary>
public sealed class FormationSlot : Control, IClickTarget, IDragTarget, IDropTarget
{
    internal const float UsualScale = 0.8f;

    private static readonly SKColor FreeGround = new(0x1B, 0x12, 0x36, 0x4C);
    private static readonly SKColor OpenGround = new(0xFF, 0xE0, 0x7A, 0xA0);
    private static readonly SKColor SelectedGround = new(0xFF, 0xC8, 0x3C, 0xE0);

    private readonly FormationPopup? _popup;
    private readonly SKPaint _ground = new() { IsAntialias = true };
    private readonly FigureView _figure = new()
    {
        Anchor = Anchor.BottomCenter, Offset = new(0f, -22f), FigureScale = UsualScale, FacesRight = true, TakesInput = false,
    };
    private readonly Image _leaderMark = new("crown") { Anchor = Anchor.TopCenter, Width = 44f, Height = 44f, Offset = new(0f, -26f), TakesInput = false };
    private readonly Image _weaknessMark = new() { Anchor = Anchor.Middle, Width = 38f, Height = 38f, TakesInput = false };
    private readonly Plate _weakness;
    private readonly RoundButton _infoButton = new("info") { Width = 76f };
    private readonly RoundButton _removeButton = new("x", Engine.Ui.Kit.ButtonKind.Danger) { Width = 76f };
    private readonly Row _selectPanel;
    private Sequence? _tap;

    /// <param name="popup">The editor; without one the slot only shows who stands there.</param>
    public FormationSlot(FormationPopup? popup, int num) : base($"Slot {num}")
    {
        (_popup, Num) = (popup, num);
        _infoButton.Clicked += () => GameEvents.ShowHeroInformation.Raise(Data!);
        _removeButton.Clicked += () => popup?.OnClickFormation(Data!);
        _selectPanel = new Row { Anchor = Anchor.BottomCenter, Gap = 14f, Offset = new(0f, -4f), Children = [_infoButton, _removeButton] };
        _selectPanel.SetActive(false);
        _weakness = new Plate("plate.honey")
        {
            Anchor = Anchor.BottomCenter, Width = 52f, Height = 52f, Corner = 14f, Offset = new(46f, -10f), TakesInput = false, Children = [_weaknessMark],
        };
        _weakness.SetActive(false);
        Add(_figure);
        Add(_leaderMark);
        Add(_weakness);
    }

    public int Num { get; }

    /// <summary>What can be done with the hero. The ground lays it over all places.</summary>
    internal Control Buttons => _selectPanel;

    internal float FigureScale { set => _figure.FigureScale = value; }

    public HeroData? Data { get; private set; }

    /// <summary>Shows what can be done with the hero.</summary>
    public bool IsSelected
    {
        get => _selectPanel.ActiveSelf;
        set => _selectPanel.SetActive(value && Data is not null);
    }

    protected override bool CanBeHit => _popup is not null;

    /// <summary>A hero who only stays keeps moving; one who comes appears.</summary>
    public void SetData(HeroData? hero)
    {
        _leaderMark.SetActive(_popup?.IsLeaderData(hero) == true);
        var (id, skin) = hero?.CharacterTable is { } row ? HeroCards.FigureOf(hero, row) : ("", _figure.Skin);
        if (Data == hero && _figure.Id == id && _figure.Skin == skin) return;
        (Data, _figure.Id, _figure.Skin) = (hero, id, skin);
        if (hero is null) IsSelected = false;
        else if (IsAttached) _figure.PlayOnce("Appear");
    }

    /// <summary>Marks a hero whose kind the mode favours; none for <see cref="eDefineKeyword.Keyword_All"/>.</summary>
    public void SetWeaknessTarget(eDefineKeyword targetKeyword)
    {
        var isMarked = targetKeyword != eDefineKeyword.Keyword_All && Data?.CharacterTable?.Keywords.Contains(targetKeyword) == true;
        _weakness.SetActive(isMarked);
        if (isMarked) UIAssetHelper.LoadImageFromPath(_weaknessMark, TableManager.Instance.Get<TableKeyword>((long)targetKeyword)?.KeywordIcon);
    }

    void IClickTarget.OnClick(Pointer pointer)
    {
        if (Data is not { } hero) return;
        if (_tap is { IsRunning: true } first)
        {
            first.Stop();
            _popup!.OnClickFormation(hero);
            return;
        }
        // Only after a moment of quiet it is sure that the player meant one tap.
        _tap = this.StartSequence().Wait(TableManager.Instance.TableConstant?.DoubleClickTime ?? 0f).Call(() =>
        {
            if (Data == hero) _popup!.OnClickSlot(hero);
        });
        _tap.InRealTime();
    }

    void IDragTarget.OnBeginDrag(Pointer pointer)
    {
        if (Data is { } hero && _popup!.FormationMode) _popup.BeginDrag(hero, pointer);
    }

    void IDragTarget.OnDrag(Pointer pointer) => _popup!.MoveDrag(pointer);

    void IDragTarget.OnEndDrag(Pointer pointer) => _popup!.EndDrag(pointer.Id);

    void IDropTarget.OnDrop(Pointer pointer) => _popup!.Drop(pointer, Num);

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var color = IsSelected || _weakness.ActiveSelf || (Data is not null && _popup is { FormationMode: false })
            ? SelectedGround
            : Data is null && _popup is { IsDragging: true } ? OpenGround : FreeGround;
        _ground.Color = color.WithAlpha((byte)(color.Alpha * opacity));
        canvas.DrawOval(new SKRect(Bounds.Width * 0.14f, Bounds.Height - 52f, Bounds.Width * 0.86f, Bounds.Height - 4f), _ground);
    }
}
