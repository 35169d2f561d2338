using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.View.Hud;
using Shared.StaticData;

namespace Honeymoor.Game.Field.Popups;

/// <summary>Introduces a monster that the player has summoned. The world holds its breath while it shows.</summary>
public sealed class EventBossAnimator : Banner
{
    private const string State = "EventBossAnimator";
    private const float Seconds = 1.7f;

    private readonly Label _areaText = new() { Color = "butter", Align = TextAlign.Center, Outline = 4f };
    private readonly Label _eventName = new() { Kind = TextKind.Title, Align = TextAlign.Center, Outline = 6f };

    public void PlayAnimation(long tID, int level)
    {
        var tables = TableManager.Instance;
        if (tables.Get<TableEventSummon>(tID) is not { } summon
            || tables.Context.Group<EventSummonLevelDataGroup>()?.FindData(tID, (short)level) is not { } row)
        {
            return;
        }
        var name = Texts.Find(tables.Get<TableCharacter>(row.EventSummonMonster)?.NameTID ?? "");
        // A request mostly has the name of whom it is about, and once is enough.
        _areaText.Text = name == Texts.Find(summon.TitleTID) ? LevelOf(level) : TitleOf(summon, level);
        _eventName.Text = name;
        Play(State);
    }

    /// <summary>The name of a summon with its level.</summary>
    public static string TitleOf(TableEventSummon summon, int level) => $"{Texts.Find(summon.TitleTID)} {LevelOf(level)}";

    private static string LevelOf(int level) => Texts.Format("UI_Dungeon_Level", level);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        WorldManager.Instance.SetPause(true);
        // The numbers of the hunt would stand still over the party.
        CrowdHud.Current?.EndFight();
    }

    protected override void OnDisabled()
    {
        WorldManager.InstanceOrNone?.SetPause(false);
        base.OnDisabled();
    }

    protected override IEnumerable<AnimationState> CreateStates() => [new(State, ShowFor(Seconds))];

    protected override Control CreateLayout() => new BannerBand
    {
        Offset = new(0f, BannerBand.BelowFeet), IsDangerous = true, Children = [new Column { Gather = 0.5f, Gap = 4f, Children = [_areaText, _eventName] }],
    };
}
