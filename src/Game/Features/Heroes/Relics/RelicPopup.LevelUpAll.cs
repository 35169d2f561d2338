using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>A relic in a run through all that can rise: where it began and how it went.</summary>
public sealed record RelicLevelUpData(long TID, int OrigLevel)
{
    public int TryCount { get; set; }

    public int SuccessCount { get; set; }
}

public sealed partial class RelicPopup
{
    private readonly List<RelicLevelUpData> _tryAllLevelUpRelicList = [];
    private int _tryLevelUpProcessIndex;
    private OwedRequest? _tryLevelUpStep;

    /// <summary>Relics rise one after the other, each after the answer about the one before it.</summary>
    public bool IsTryAllLevelUp { get; private set; }

    private void OnClickTryAllLevelUp()
    {
        if (IsTryAllLevelUp || _tryAllLevelUpRelicList.Count == 0) return;
        IsTryAllLevelUp = true;
        _tryLevelUpProcessIndex = 0;
        ProcessTryAllLevelUp();
    }

    private void ProcessTryAllLevelUp()
    {
        // Another relic's answer came in between; the next step waits for its turn already.
        if (_tryLevelUpStep is { IsOwed: true }) return;
        if (IsTryAllLevelUp && _tryLevelUpProcessIndex < _tryAllLevelUpRelicList.Count)
        {
            var relic = _tryAllLevelUpRelicList[_tryLevelUpProcessIndex].TID;
            _tryLevelUpStep = Client.Owe(() =>
            {
                var isSent = Client.ReqRelicLevelUp(relic, isTryAll: true);
                if (isSent) _tryLevelUpProcessIndex++;
                else ResetData();
                return isSent;
            });
            return;
        }
        if (IsTryAllLevelUp)
        {
            IsTryAllLevelUp = false;
            _levelUpResultPopup.OpenPopup();
            _levelUpResultPopup.SetData(_tryAllLevelUpRelicList);
        }
        RefreshTryAllLevelUpInfo();
    }

    private void OnTried((long TID, int Tries, int Successes) result)
    {
        if (!IsTryAllLevelUp || _tryAllLevelUpRelicList.Find(relic => relic.TID == result.TID) is not { } entry) return;
        (entry.TryCount, entry.SuccessCount) = (result.Tries, result.Successes);
    }

    /// <summary>Looks anew which relics can rise; not while they do.</summary>
    private void RefreshTryAllLevelUpInfo()
    {
        if (IsTryAllLevelUp) return;
        _tryAllLevelUpRelicList.Clear();
        var steps = Tables.Group<ReinforceRelicDataGroup>();
        foreach (var relic in Player.GetRelicListByType(eDefineRelicType.Relic).OfType<NormalRelicData>())
        {
            if (relic.LevelTable is not null && relic.IsUpgradable() && relic.Level < steps?.GetMaxLevel(relic.Tier))
                _tryAllLevelUpRelicList.Add(new RelicLevelUpData(relic.TID, relic.Level));
        }
        _tryAllButton.IsEnabled = _tryAllLevelUpRelicList.Count > 0;
        _tryAllHint.SetActive(HeroGuide.WantsRelicLevels && _tryAllButton.IsEnabled);
    }

    private void EndTryAllLevelUp()
    {
        IsTryAllLevelUp = false;
        _tryLevelUpStep?.TakeBack();
        _tryLevelUpProcessIndex = 0;
        _tryAllLevelUpRelicList.Clear();
    }
}
