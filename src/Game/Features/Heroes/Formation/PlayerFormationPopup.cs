/*
 * Shows another player's heroes on a formation field and as a grid of cards. SetData takes one of
 * four shapes of data, turns the heroes into HeroData with slot numbers and hands the pairs to
 * Show, which fills header, field and cards. A crew match brings its own name, level and portrait.
 * The other shapes rely on the ranking choice held in DataManager, which has to be set before
 * SetData is called.
 */
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Features.Heroes.Runes;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Modes.Competitive.Rankings;

namespace Honeymoor.Game.Features.Heroes.Formation;

/// <summary>The formation of another player, to look at.</summary>
public sealed class PlayerFormationPopup : BasePopup
{
    /// <summary>
    /// Cards and runes share this count and are paired by index; the grid sets them in two rows of
    /// five.
    /// </summary>
    private const int CardCount = 10;

    private readonly PlayerFace _playerIcon = new(120f);
    private readonly Label _playerNameText = new() { Size = 44f };
    private readonly Label _playerLevelText = new();
    private readonly Row _header = new() { Gap = 24f, ChildAnchor = Anchor.Middle };
    /// <summary>
    /// Slots start empty and are numbered from 0, the number that Show matches heroes against.
    /// </summary>
    private readonly FormationSlot[] _slots = [.. Enumerable.Range(0, FormationGround.SlotCount).Select(static num => new FormationSlot(null, num))];
    private readonly HeroCard[] _formationCells = [.. Enumerable.Range(0, CardCount).Select(static _ => new HeroCard { TakesInput = false })];
    private readonly Slot[] _runes = [.. Enumerable.Range(0, CardCount).Select(static _ => RuneSlot.OnCard())];

    public PlayerFormationPopup()
    {
        nameTID = "UI_Hud_Formation";
    }

    /// <summary>The player whom the screen of a ranking has chosen last.</summary>
    private static RankedPlayer? Ranked => RankingData.Instance.FindPlayer(DataManager.Instance.RankingMapType, DataManager.Instance.RankingKID);

    /// <param name="formation">As the server answers for a ranking, or as a crew keeps it.</param>
    public void SetData(object? formation)
    {
        // Null or a type not listed here matches no case, so the popup keeps what it showed
        // before.
        switch (formation)
        {
            case FieldFormationDataPacket field:
                Show(Ranked, field.Formations.Select(FromField));
                break;
            case IEnumerable<FieldFormationDataPacket.Formation> heroes:
                Show(Ranked, heroes.Select(FromField));
                break;
            case ArenaFormationDataPacket arena:
                Show(Ranked, arena.Formations.Select(static hero => (Make(hero.TID, hero.Level, hero.Grade, hero.CostumeTID, hero.RuneTID), (int)hero.Slot)));
                break;
            case CrewMatchData match:
                Show(new RankedPlayer(match.Name, match.Level, match.Profile, match.ProfileFrame),
                    match.Heroes.Select(static hero => (Make(hero.TID, hero.Level, hero.Grade, hero.CostumeTID, hero.RuneTID), (int)hero.Slot)));
                break;
        }
        // No rune is passed on for the field shapes, so Make falls back to a RuneID of 0.
        static (HeroData Hero, int Slot) FromField(FieldFormationDataPacket.Formation hero) =>
            (Make(hero.TID, hero.Level, hero.Grade, hero.CostumeTID), hero.Slot);
    }

    protected override Control CreateLayout()
    {
        // Rune i stays on card i, so Show has to fill both from the same hero.
        for (var i = 0; i < CardCount; i++) _formationCells[i].Add(_runes[i]);
        _header.Add(_playerIcon);
        _header.Add(new Column { Grow = 1f, Children = [_playerNameText, _playerLevelText] });
        return Wire(new Dialog
        {
            Content =
            [
                _header,
                new FormationGround(_slots) { Height = 640f },
                new Grid { Columns = CardCount / 2, ColumnGap = 12f, RowGap = 12f, Children = _formationCells },
            ],
        });
    }

    private static HeroData Make(long tID, int level, short grade, long costumeTID, long runeTID = 0) =>
        new() { TID = tID, Level = level, Grade = grade, CostumeID = costumeTID, RuneID = runeTID };

    private void Show(RankedPlayer? player, IEnumerable<(HeroData Hero, int Slot)> heroes)
    {
        _header.SetActive(player is not null);
        if (player is not null)
        {
            _playerNameText.Text = Engine.Drawing.Lettering.Markup.Plain(player.Name);
            _playerLevelText.Text = Texts.Format("UI_Common_Text_1", player.Level);
            _playerIcon.Show(player.ProfileTID, player.ProfileFrameTID);
        }
        // The conversion is lazy and would build new HeroData on each pass; the list runs it once
        // for field and cards alike.
        var shown = heroes.ToList();
        // Find returns the default pair for a slot where nobody stands, and its Hero is null. With
        // heroes in slots 0 and 3, slot 1 is given null.
        foreach (var slot in _slots) slot.SetData(shown.Find(hero => hero.Slot == slot.Num).Hero);
        for (var i = 0; i < _formationCells.Length; i++)
        {
            // Cards go by place in the list, not by slot number. With 7 heroes, cards 0 to 6 are
            // shown and 7 to 9 hidden.
            _formationCells[i].SetActive(i < shown.Count);
            if (i >= shown.Count) continue;
            _formationCells[i].Show(shown[i].Hero);
            // Only the other player knows how many they hold.
            _formationCells[i].Copies = "";
            _runes[i].ShowWorn(shown[i].Hero);
        }
    }
}
