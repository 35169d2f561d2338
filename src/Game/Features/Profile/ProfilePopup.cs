/*
 * Fills the profile from the player's data and opens the popups for portrait and name. OpenPopup
 * closes both children, resets the filter and then reloads; later updates of the player or the
 * name reload again, and so does a change of texts. The list of bonuses is loaded apart from that,
 * by the filter, so a reload leaves it alone. Closing works from the inside out: an open child
 * takes the call before the profile itself does.
 */
using System.Globalization;
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Field.Hud;
using Network;

namespace Honeymoor.Game.Features.Profile;

/// <summary>The player as others see them, and what all their heroes have gained so far.</summary>
public sealed partial class ProfilePopup : BasePopup
{
    /// <summary>
    /// The position of a character is its value and the length is the base, 62. Changing either
    /// would give players other codes for the same account.
    /// </summary>
    private const string Digits = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";

    /// <summary>Players who never chose their name have a date before this year.</summary>
    private const int FirstYear = 2000;

    public ProfilePopup()
    {
        nameTID = "UI_Hud_Profile";
    }

    private static DataManager Player => DataManager.Instance;

    /// <summary>A number in as few letters as possible, for players to tell the support.</summary>
    public static string NumberToBaseMax(long number)
    {
        var text = "";
        // Takes the last digit off and puts it in front of the text. 100 leaves 38, which is "c",
        // then 1, so the result is "1c". Zero or less gives an empty text.
        for (; number > 0; number /= Digits.Length) text = Digits[(int)(number % Digits.Length)] + text;
        return text;
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        _thumbPopup.ClosePopup();
        _nickNamePopup.ClosePopup();
        ResetFilter();
        ReloadData();
    }

    public override void ReloadData()
    {
        base.ReloadData();
        var player = Player.BrevansData;
        _face.Show(player.TID, player.FrameTID);
        UIAssetHelper.LoadImageFromPath(_home, TableManager.Instance.Get<TableMap>(Player.MapID)?.Image);
        ShowParty();
        _nameText.Text = Engine.Drawing.Lettering.Markup.Plain(player.Name);
        _nameButton.HasDot = RedDotChecks.NameChange();
        _levelText.Text = Texts.Format("UI_Common_Text_1", player.Level);
        _aidText.Text = Texts.Format("UI_Profile_Account", NumberToBaseMax(NetworkManager.Instance.Client.AID));
        _worldText.Text = Texts.Format("UI_Profile_World", (Player.World?.WorldID ?? 0).ToString(CultureInfo.InvariantCulture));
    }

    public override void SetText()
    {
        base.SetText();
        // The entries are texts already looked up, so they are made anew whenever the texts are
        // set.
        _statListFilter.Entries = [.. Filters.Select(Texts.Find)];
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.BrevansUpdate or EventType.BrevansRename) ReloadData();
    }

    /// <summary>The innermost one first.</summary>
    public override bool ClosePopup(string aniName = "")
    {
        foreach (var child in (BasePopup[])[_thumbPopup, _nickNamePopup])
        {
            if (!child.IsActive) continue;
            child.ClosePopup();
            // One child is closed per call, and false tells the caller that the profile is still
            // open.
            return false;
        }
        return base.ClosePopup(aniName);
    }

    /// <summary>Whoever fights on the field stands in line, the leader in front.</summary>
    private void ShowParty()
    {
        const float widestStep = 150f;
        // Sorted by place, so index 0 is the leader. Places whose hero isn't found drop out here
        // and leave no gap in the line.
        var heroes = (Player.GetFormationData(eDefinePresetType.PresetField, Player.FormationNum)?.HeroDict ?? []).OrderBy(static place => place.Value)
            .Select(static place => Player.FindHeroData(place.Key)).OfType<HeroData>().ToList();
        // The line shrinks to fit the picture: five heroes stand 150 apart, as 712 / 4 = 178 is
        // over the limit, while ten stand 712 / 9, about 79, apart. Math.Max keeps a lone hero
        // from dividing by zero.
        var step = MathF.Min(widestStep, (HomeWidth - widestStep) / Math.Max(1, heroes.Count - 1));
        for (var i = 0; i < _party.Length; i++)
        {
            var hero = _party[i];
            hero.SetActive(i < heroes.Count);
            if (i >= heroes.Count || heroes[i].CharacterTable is not { } row) continue;
            (hero.Id, hero.Skin) = HeroCards.FigureOf(heroes[i], row);
            // Centred on the picture, with the leader furthest right: of five heroes, index 0
            // stands at 2 * 150 = 300 and index 4 at -300. Odd ones get another height, so that
            // the line is staggered.
            hero.Offset = new(((heroes.Count - 1) / 2f - i) * step, i % 2 == 0 ? -24f : -44f);
        }
    }

    /// <param name="target">A step of the guide that waits for this button.</param>
    public void OnClickThumb(IGuideTarget? target = null)
    {
        _thumbPopup.OpenPopup();
        target?.UpdateQuest();
    }

    public void OnClickNickName(IGuideTarget? target = null)
    {
        _nickNamePopup.OpenPopup();
        // For a player who has chosen a name before, opening the popup completes the guide's step.
        // For others it doesn't, as their date lies before FirstYear.
        if (Player.BrevansData.NameUpdateTime.Year >= FirstYear) target?.UpdateQuest();
    }

    private void ResetFilter()
    {
        _statListFilter.SelectSilently(0);
        _statScroller.ReloadData(ProfileStatContentsType.All);
    }
}
