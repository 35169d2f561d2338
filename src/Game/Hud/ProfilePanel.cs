/*
 * Copies the player's data into labels and a gauge that are made once with the panel and rewritten
 * afterwards. ReloadData refreshes all of them; UpdateEvent chooses between it and
 * RefreshTeamPower, which redoes the power alone. The folded state is kept in DataManager: a tap
 * stores it through Fold and OnStart reads it back, and both end in OnToggleFold, which sets what
 * is visible and how wide the panel is.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.View.Characters;

namespace Honeymoor.Game.Hud;

/// <summary>The player's picture, name, level, the way to the next one and the power of the party. It folds to the picture alone.</summary>
public sealed class ProfilePanel : BasePanel
{
    private const float FaceSize = 94f;
    private const float Wide = 356f;
    /// <summary>
    /// Leaves room for the picture and the arrow beside it: the arrow starts at 94 + 4 = 98 and
    /// ends at 132.
    /// </summary>
    private const float Folded = 142f;

    private readonly PlayerFace _face = new(FaceSize) { Anchor = Anchor.MiddleLeft };
    private readonly Label _playerNameText = new() { Size = 28f, Grow = 1f };
    private readonly Label _levelText = new() { Size = 25f, Color = "butter" };
    private readonly Label _battlePointText = new() { Size = 23f, Color = "butter", Grow = 1f };
    private readonly Gauge _playerExperienceBar = new("exp") { Height = 18f };
    private readonly Control _informationPanel = new("Information") { Margin = new Edges(56f, 0f, 0f, 0f) };
    private readonly Control _expandButton;

    public ProfilePanel()
    {
        _face.Portrait.TakesInput = true;
        _expandButton = new Control("Expand")
        {
            Margin = new Edges(FaceSize + 4f, 0f, 0f, 0f),
            Children = [new Image("next") { Width = 34f, Height = 34f, Anchor = Anchor.MiddleLeft }, new TapArea(OnClickExpand)],
        };
    }

    public Action? OnClick
    {
        init => _face.Portrait.Clicked += value;
    }

    /// <summary>Carries the red dot of the profile.</summary>
    public Pressable Face => _face.Portrait;

    /// <summary>Players show a picture of the album or one of their heroes.</summary>
    public static string FindPicture(long tID) =>
        TableManager.Instance.Get<TableProfile>(tID)?.Icon ?? TableManager.Instance.Get<TableCharacter>(tID)?.Icon ?? "";

    public override void ReloadData()
    {
        var player = DataManager.Instance.BrevansData;
        _face.Show(player.TID, player.FrameTID);
        _playerNameText.Text = Markup.Plain(player.Name);
        _levelText.Text = Texts.Format("UI_Common_Text_1", player.Level);
        var (exp, total) = ExpOf(player.Level, player.Exp);
        // A total of 0 comes from a level without a row, and the check keeps it from being a
        // divisor. The clamp holds the bar between empty and full.
        _playerExperienceBar.Value = total > 0 ? Math.Clamp((float)exp / total, 0f, 1f) : 0f;
        _playerExperienceBar.Text = string.Create(Texts.Culture, $"{exp}/{total}");
        RefreshTeamPower();
    }

    public override void SetText()
    {
        base.SetText();
        // Texts that ReloadData formats depend on the language too, so they are built anew, but
        // not before the panel has started.
        if (HasStarted) ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.BrevansUpdate or EventType.BrevansRename or EventType.BrevanLevelUp:
                ReloadData();
                break;
            // Changes to heroes or formation leave name, level and experience alone, so only the
            // sum is redone.
            case EventType.HeroUpdate or EventType.FormationUpdate or EventType.FormationPopupreserve:
                RefreshTeamPower();
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    public void OnClickFold() => Fold(folded: true);

    public void OnClickExpand() => Fold(folded: false);

    protected override void OnStart()
    {
        // Calls OnToggleFold and not Fold, since the stored state is only applied here and needn't
        // be written back.
        OnToggleFold(DataManager.Instance.UserProfilePanelFolded);
        base.OnStart();
    }

    protected override Control CreateLayout()
    {
        // The plate begins at 56, behind the picture, which is 94 wide. Its padding of 50 brings
        // the text to 106, clear of the picture.
        _informationPanel.Add(new Plate
        {
            Corner = 24f, Padding = new Edges(50f, 3f, 12f, 6f),
            Children =
            [
                new Column
                {
                    Children =
                    [
                        new Row { Gap = 8f, ChildAnchor = Anchor.Middle, Children = [_playerNameText, _levelText] },
                        _playerExperienceBar,
                        new Row
                        {
                            Gap = 6f, ChildAnchor = Anchor.Middle,
                            Children = [new Image("power") { Width = 26f, Height = 26f }, _battlePointText, new Image("next") { Width = 24f, Height = 24f, IsMirrored = true }],
                        },
                    ],
                },
            ],
        });
        _informationPanel.Add(new TapArea(OnClickFold));
        return new Control { Children = [_informationPanel, _expandButton, _face] };
    }

    private void Fold(bool folded)
    {
        DataManager.Instance.UserProfilePanelFolded = folded;
        OnToggleFold(folded);
    }

    private void OnToggleFold(bool folded)
    {
        _informationPanel.SetActive(!folded);
        _expandButton.SetActive(folded);
        Control.Width = folded ? Folded : Wide;
    }

    private void RefreshTeamPower()
    {
        // Sums over the whole hero list, without asking who stands in the formation; an empty list
        // gives 0.
        var power = CharacterManager.Instance.MyHeroList.Sum(static hero => CharacterStatTypeHelper.GetPower(hero.GetStat));
        _battlePointText.Text = power.ToString("N0", Texts.Culture);
    }

    /// <summary>What the player has earned within a level, and how much that takes. Rows hold the experience from the very beginning.</summary>
    private static (long Exp, long Total) ExpOf(long level, long exp)
    {
        // With rows of 100 for level 1 and 250 for level 2, a player of level 2 with 180 gets 80
        // of 150. With 300 the cap at 250 gives 150 of 150. Without a row the experience comes
        // back as it is, with a total of 0.
        if (TableManager.Instance.Get<TableBrevansLevel>(level) is not { TotalEXP: var total }) return (exp, 0);
        // The row before holds where this level begins; when there is none, as for the lowest
        // level, counting starts at 0.
        var start = TableManager.Instance.Get<TableBrevansLevel>(level - 1)?.TotalEXP ?? 0;
        // At the highest level it goes on.
        return (Math.Min(exp, total) - start, total - start);
    }
}
