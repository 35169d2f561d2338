/*
 * Keeps the list, the figures and the gains plate on the same hero and costume. SetData passes the
 * hero to the scroller, and ReloadData then previews what that hero wears; a tap in the list
 * previews without equipping. The results of buying and equipping come back as events to
 * UpdateEvent. The arrows only raise an event too, and the popup changes its hero when
 * ShowHeroInformation arrives.
 */
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Heroes.Costumes;

/// <summary>The wardrobe of one hero: tries costumes on before the mirror, buys them and puts them on.</summary>
public sealed partial class HeroCostumePopup : BasePopup
{
    public HeroCostumePopup()
    {
        nameTID = "UI_Costume_Title";
        IsFullScreen = true;
        _scroller.Selected += row => Preview(row, isNew: false);
        _scroller.Bought += row =>
        {
            _costumePurchasePopup.SetData(row);
            _costumePurchasePopup.OpenPopup();
        };
    }

    /// <summary>Where the last hero went.</summary>
    private float _side = SlideWay;

    public HeroData? HeroData { get; private set; }

    /// <summary>What the figure wears, which may only be tried on.</summary>
    public long CurrentCostumeTID { get; private set; }

    public void SetData(HeroData? heroData)
    {
        // Null keeps the hero who is shown now.
        if (heroData is null) return;
        HeroData = heroData;
        // The scroller comes first, because ReloadData selects a costume in it and the list must
        // belong to this hero by then.
        _scroller.SetData(heroData);
        ReloadData();
    }

    public override void ReloadData()
    {
        if (HeroData is not { CharacterTable: { } character } hero) return;
        _heroNameText.Text = Texts.Find(character.NameTID);
        _tierText.ShowTier(character.Tier);
        // A reload ends any trying on and goes back to the worn costume. If that has no table row,
        // the preview stays as it was.
        if (TableManager.Instance.Get<TableCharacterCostume>(CostumeFacts.WornBy(hero)) is { } worn) Preview(worn, isNew: false);
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        switch (data.Type)
        {
            case EventType.ShowHeroInformation:
                SetData(GameEvents.ShowHeroInformation.Read(data));
                break;
            case EventType.CostumeUpdate when Find(GameEvents.CostumeUpdate.Read(data)) is { } bought:
                _rewardPopup.SetReward(bought);
                _rewardPopup.OpenPopup();
                break;
            // Another hero may have changed clothes, so the row must belong to the shown one.
            // Without a hero the comparison with null is false.
            case EventType.CostumeEquip when Find(GameEvents.CostumeEquip.Read(data)) is { } worn && worn.CharacterID == HeroData?.TID:
                Preview(worn, isNew: true);
                break;
        }
    }

    protected override void OnStart()
    {
        foreach (var child in (BasePopup[])[_rewardPopup, _statusPopup, _costumePurchasePopup]) RegistChildPopup(child);
        base.OnStart();
    }

    private static TableCharacterCostume? Find(long tID) => TableManager.Instance.Get<TableCharacterCostume>(tID);

    private void SelectHero(GameEvent<long> direction)
    {
        // Set before the event goes out, so that TakeLeave finds the right side however soon the
        // next hero arrives.
        _side = direction == GameEvents.HeroInformationSelectNextHero ? SlideWay : -SlideWay;
        if (HeroData is { } hero) direction.Raise(hero.TID);
    }

    /// <summary>Hero and mirror show a costume, and the plate what it gives.</summary>
    /// <param name="isNew">The hero has just put it on, and likes it.</param>
    private void Preview(TableCharacterCostume costume, bool isNew)
    {
        CurrentCostumeTID = costume.ID;
        _scroller.Select(costume.ID);
        ShowFigure(costume, isNew);
        ShowGains(CostumeFacts.Gains(costume));
    }
}
