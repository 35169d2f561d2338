using Honeymoor.Game.Service;
using Honeymoor.Game.View.Maps;
using Shared;

namespace Honeymoor.Game.Modes;

/// <summary>Base of the scenes that show how long or how well a party does against bosses on a clock.</summary>
public abstract class BossScene : SimulationScene
{
    protected abstract BossWidget BossHud { get; }

    protected sealed override SimulationWidget Hud => BossHud;

    /// <summary>The scene's own popups. Closing a result with the back key leaves the fight.</summary>
    protected abstract IReadOnlyList<BasePopup> Results { get; }

    protected override CameraAsset? FirstCamera => MapCameras.BattleEntry[0];

    /// <summary>The player's heroes.</summary>
    protected IEnumerable<Orv.Character> Party => Views.Where(static view => view.IsSameTeam(MyTeam));

    protected bool IsPartyStanding
    {
        get
        {
            if (Battle is not { } battle) return false;
            foreach (var fighter in battle.Characters)
            {
                if (fighter is { Team: MyTeam, IsDead: false }) return true;
            }
            return false;
        }
    }

    /// <summary>What lies on top closes first. Else the rest of the fight is skipped.</summary>
    public sealed override bool EscapeScene()
    {
        if (ZED5Manager.Instance.CloseLastUI()) return false;
        if (!CloseOnTop(Results) && BossHud.EscapeWidget()) BossHud.OnClickSkip();
        return false;
    }

    public override void ExitMap()
    {
        World.StopBossTimer();
        base.ExitMap();
    }

    protected override void OnGathered() => BossHud.Gather(Party);

    /// <summary>The camera looks at both sides before it finds its place.</summary>
    protected override IEnumerator<Wait> Present()
    {
        foreach (var camera in MapCameras.BattleEntry)
        {
            CameraManager.Instance.SetCameraData(camera);
            yield return Wait.NextFrame;
            yield return Wait.Until(static () => !CameraManager.Instance.SequencePlaying);
        }
        BossHud.SetCamera();
    }

    protected override void OnBegun() => (World.BossRemainTime, World.BossRemainTimerStarted) = (World.GetBossBattleTime(), true);

    protected override void OnTicked()
    {
        World.BossRemainTime = MathF.Max(0f, World.BossRemainTime - Context.UPDATE_INTERVAL);
        BossHud.RefreshParty();
    }
}
