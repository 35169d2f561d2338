using Honeymoor.Game.Hud;
using Network;

namespace Honeymoor.Game.Features.Heroes.Traits;

/// <summary>The Keeper's traits: three flowers that grow step by step from the evening into the night sky.</summary>
public sealed partial class TraitMasteryPopup : BasePopup
{
    /// <summary>The list stands where it shall begin, which it can only once it has a size.</summary>
    private bool _isPlaced;

    /// <summary>Steps were learnt that bloom once the player has read what they give.</summary>
    private bool _hasBuds;

    public TraitMasteryPopup()
    {
        nameTID = "UI_Hud_Mastery";
        IsFullScreen = true;
        _tooltip = new TraitMasteryCellTooltip(OnClickLearn);
        _stems = new TraitStems(_scroller);
        _scroller.StepClicked += OnSelection;
        _scroller.ListView.Scrolled += OnScrolled;
    }

    private static Client Client => NetworkManager.Instance.Client;

    internal static void Join(HudWidget hud) => hud.Hub.Add(HudPopup.MasteryPopup, static () => new TraitMasteryPopup());

    public override void OpenPopup()
    {
        if (IsActive) return;
        base.OpenPopup();
        _tooltip.Hide();
        _scroller.ReloadData();
        _stems.ShowAll();
        (_isPlaced, _hasBuds) = (false, false);
    }

    public override bool ClosePopup(string aniName = "")
    {
        _scroller.Stop();
        return base.ClosePopup(aniName);
    }

    public override void SetText()
    {
        base.SetText();
        _tooltip.Refresh();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        switch (data.Type)
        {
            case EventType.MasterySkillUnlock:
                ShowLearnt(GameEvents.MasterySkillUnlock.Read(data));
                _unlockPopup.SetData(GameEvents.MasterySkillUnlock.Read(data));
                _unlockPopup.OpenPopup();
                break;
            case EventType.MasterySkillBundleUnlock:
                var (from, to) = GameEvents.MasterySkillBundleUnlock.Read(data);
                ShowLearnt(to);
                _bundleResultPopup.SetData(from, to);
                _bundleResultPopup.OpenPopup();
                break;
            case EventType.MasteryResetComplete:
                var reward = new RewardData();
                reward.Add(eDefineMetaType.Goods, (long)eDefineGoods.TraitMasteryToken, GameEvents.MasteryResetComplete.Read(data), isNew: false);
                _resetCompletePopup.SetReward(reward);
                _resetCompletePopup.OpenPopup();
                _tooltip.Hide();
                ShowGroup(TraitSteps.Chains?.GetGroupList().FirstOrDefault() ?? 0, jumpImmediate: false);
                _scroller.RefreshActiveCellViews();
                _stems.ShowAll();
                break;
            case EventType.BrevansSelect:
                // Back after a lost connection: what was learnt or forgotten last may have been granted.
                _hasBuds = true;
                _tooltip.Refresh();
                break;
            case EventType.GoodsUpdate or EventType.BrevansUpdate:
                if (!_hasBuds) _scroller.RefreshActiveCellViews();
                _tooltip.Refresh();
                break;
        }
    }

    public void OnSelectGroup(int index)
    {
        if (TraitSteps.Chains?.GetGroupList() is { } chains && index >= 0 && index < chains.Count) ShowGroup(chains[index], jumpImmediate: false);
    }

    public void OnClickReset()
    {
        if (DataManager.Instance.GetCurrentTraitMasteryList().Count == 0) ToastMessage.Show("UI_TraitMastery_Warning_Message_1");
        else _resetPopup.OpenPopup();
    }

    /// <summary>Tells of a step, or no more when it is tapped again.</summary>
    public void OnSelection(long tID)
    {
        if (TableManager.Instance.Get<TableTraitMastery>(tID) is not { } step) return;
        if (_tooltip.TableData == step)
        {
            _tooltip.Hide();
            return;
        }
        if (_scroller.BringIntoView(step.Order)) _groups.SelectSilently(-1);
        _tooltip.Show(step);
    }

    protected override void OnStart()
    {
        foreach (var child in (BasePopup[])[_bundleUnlockPopup, _resetPopup, _resetCompletePopup, _bundleResultPopup, _unlockPopup, _plans]) RegistChildPopup(child);
        base.OnStart();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!_scroller.IsReady) return;
        if (!_isPlaced)
        {
            // Where the player has come furthest, there it goes on.
            var chains = TraitSteps.Chains?.GetGroupList() ?? [];
            ShowGroup(chains.Where(static chain => TraitSteps.Learnt(chain) > 0).OrderByDescending(TraitSteps.Front).DefaultIfEmpty(chains.FirstOrDefault()).First(),
                jumpImmediate: true);
            _isPlaced = true;
        }
        if (_hasBuds && !ChildList.Exists(static child => child.IsActive))
        {
            _hasBuds = false;
            _stems.GrowUp();
            _scroller.RefreshActiveCellViews();
        }
        if (_tooltip.TableData is { } step) _tooltip.Follow(_scroller.Find(step.ID), _scroller.ListView.IsGliding);
    }

    /// <summary>A step alone is learnt at once; with others before it the player sees the whole price first.</summary>
    private void OnClickLearn(TableTraitMastery step)
    {
        if (!TraitSteps.CanPay(step))
        {
            ToastMessage.Show("UI_Common_Warning_Message_6");
            return;
        }
        if (step.Order == TraitSteps.Front(step.Group))
        {
            Client.Owe(() => TraitSteps.StateOf(step) == TraitState.Learnable && Client.ReqUnLimitTraitMastery(step.ID));
            return;
        }
        _bundleUnlockPopup.SetData(step.ID);
        _bundleUnlockPopup.OpenPopup();
    }

    private void ShowLearnt(long tID)
    {
        if (_tooltip.TableData?.ID == tID) _tooltip.Hide();
        _hasBuds = true;
    }

    private void ShowGroup(int group, bool jumpImmediate)
    {
        _groups.SelectSilently(TraitSteps.Chains?.GetGroupList().ToList().IndexOf(group) ?? -1);
        _scroller.OnJumpToGroup(group, jumpImmediate);
    }

    /// <summary>The sky passes slower than the garden. Whoever moves the list by hand has left the chosen chain.</summary>
    private void OnScrolled()
    {
        _sky.LocalPosition = new(0f, MathF.Min(0f, _view.Bounds.Height - _sky.Bounds.Height) * _scroller.ListView.NormalisedPosition, 0f);
        if (!_scroller.ListView.IsGliding && _scroller.ListView.Velocity != 0f) _groups.SelectSilently(-1);
    }
}
