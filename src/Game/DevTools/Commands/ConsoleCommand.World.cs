/*
 * Acts on the running game: it pauses and scales time, kills characters, flips debug displays and
 * raises events that open screens. Characters are reached through the character manager, and the
 * debug flags through a cheat manager that may be missing, in which case those commands do
 * nothing. Kill, Silence and Raise do the shared work; Raise also serves the option commands. Many
 * commands only raise an event or set a flag, and the visible effect comes from whoever reads it.
 */
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Effects;
using Shared.Actor;
using Figure = Orv.Character;

namespace Honeymoor.Game.DevTools;

// What happens in the world and on the screens over it, here and now.
public static partial class ConsoleCommand
{
    private static CharacterManager Characters => CharacterManager.Instance;

    [CommandHandler]
    public static void Pause()
    {
        // Asks for a change only if there is one, so a second Pause does not call SetPause again.
        // Resume mirrors this.
        if (!WorldManager.Instance.Pause) WorldManager.Instance.SetPause(true);
    }

    [CommandHandler]
    public static void Resume()
    {
        if (WorldManager.Instance.Pause) WorldManager.Instance.SetPause(false);
    }

    /// <summary>
    /// Negative values become 0, so -2 stops the clock, while 0.5 stays as it is. There is no upper
    /// limit.
    /// </summary>
    [CommandHandler]
    public static void TimeScale(float timeScale) => Runtime.Clock.Scale = Math.Max(0f, timeScale);

    [CommandHandler]
    public static void Disconnect() => GlobalManager.Instance.DisconnectNetwork();

    [CommandHandler]
    public static void KillParty() => Kill(Characters.MyHeroList);

    /// <summary>
    /// Without a leader nobody is left out, and the whole party falls.
    /// </summary>
    [CommandHandler]
    public static void KillHero() => Kill(Characters.MyHeroList.Where(static hero => hero != Characters.MyLeader));

    [CommandHandler]
    public static void KillLeader()
    {
        if (Characters.MyLeader is { } leader) Kill([leader]);
    }

    /// <summary>
    /// A missing list counts as an empty one.
    /// </summary>
    [CommandHandler]
    public static void KillMonster() => Kill(Characters.GetMonsterList() ?? []);

    [CommandHandler]
    public static void KillAll()
    {
        KillParty();
        KillMonster();
    }

    [CommandHandler]
    public static void SpawnHero() => Raise(EventType.HeroSpawn);

    [CommandHandler]
    public static void SpawnMonster() => Raise(EventType.MonsterSpawn);

    [CommandHandler]
    public static void EnableInvincibility() => Characters.EnableInvincibility = true;

    [CommandHandler]
    public static void DisableInvincibility() => Characters.EnableInvincibility = false;

    /// <summary>
    /// Without a cheat manager the assignment is skipped.
    /// </summary>
    [CommandHandler]
    public static void EnableProjectileDebugger() => CheatManager.InstanceOrNone?.EnableProjectileDebugger = true;

    [CommandHandler]
    public static void DisableProjectileDebugger() => CheatManager.InstanceOrNone?.EnableProjectileDebugger = false;

    [CommandHandler]
    public static void ToggleBossTimer()
    {
        if (CheatManager.InstanceOrNone is { } cheats) cheats.StopBossRemainTime = !cheats.StopBossRemainTime;
    }

    /// <summary>Each monster says how far from the leader it is.</summary>
    [CommandHandler]
    public static void ToggleMonsterDistance()
    {
        if (CheatManager.InstanceOrNone is not { } cheats) return;
        cheats.ShowMonsterDistance = !cheats.ShowMonsterDistance;
        // The text last shown would stay over the monsters once the flag is off, so it is cleared
        // here. Switching on writes nothing itself.
        if (!cheats.ShowMonsterDistance) Characters.MonsterList.ForEach(Silence);
    }

    /// <summary>The leader says how long the next skill takes.</summary>
    [CommandHandler]
    public static void ToggleCooltime()
    {
        // The state is kept on the leader's display, so without a leader or its display there is
        // nothing to toggle.
        if (Characters.MyLeader is not { Hud: { } hud } leader) return;
        // Must be read before the loop, which clears the flag of every hero with a display, the
        // leader among them.
        var wasShown = hud.ShowCooltime;
        // Goes through the whole party because the flag may still be set on a hero who led
        // earlier.
        foreach (var hero in Characters.MyHeroList)
        {
            if (hero.Hud is not { } other) continue;
            other.ShowCooltime = false;
            Silence(hero);
        }
        hud.ShowCooltime = !wasShown;
        // Covers a leader who is not in the party list, whom the loop would not reach.
        if (wasShown) Silence(leader);
    }

    [CommandHandler]
    public static void UseAuto(bool enable) => DataManager.Instance.AutoPlaying = enable;

    [CommandHandler]
    public static void ClearPool() => WorldManager.ClearPools();

    /// <summary>Hides the effects that play now.</summary>
    [CommandHandler]
    public static void DisableParticle()
    {
        // Collects first and hides afterwards, so the scenes do not change while they are being
        // walked.
        var effects = new List<Effect>();
        foreach (var scene in Runtime.Scenes.Loaded)
        {
            foreach (var root in scene.Roots) root.CollectComponents(effects);
        }
        // Switches off the whole object, not just its effect. Effects that start later on other
        // objects are not touched.
        foreach (var effect in effects) effect.Object.SetActive(false);
    }

    [CommandHandler]
    public static void CutscenePopup(long _gid) => FrameworkEvents.CutscenePopup.Raise(_gid);

    [CommandHandler]
    public static void PortraitDialog(long _gid) => FrameworkEvents.PortraitDialog.Raise(_gid);

    [CommandHandler]
    public static void QuestShortcut(eDefineUiMoveType type, long unlockTID) => GameEvents.QuestShortcut.Raise((int)type, unlockTID);

    [CommandHandler]
    public static void ShowNewHeroPopup(long tID, bool isNew = false) => GameEvents.ShowSummonNewHero.Raise(tID, isNew);

    [CommandHandler]
    public static void ToastMessage(string message) => Framework.ToastMessage.ShowText(message);

    [CommandHandler]
    public static void HideUI() => Raise(EventType.HideWidget);

    [CommandHandler]
    public static void EnableDamageMeter() => Raise(EventType.EnableDamageMeter);

    /// <summary>Shows the ids of all texts in place of the texts.</summary>
    [CommandHandler]
    public static void TestText()
    {
        var texts = TableManager.Instance.TextTableData;
        texts.TextTestEnabled = !texts.TextTestEnabled;
        // The texts are told that the language changed, after the flip, so that they are fetched
        // again under the new flag.
        Raise(EventType.Language);
    }

    [CommandHandler]
    public static void ResetContentsOpenTableList() => DataManager.Instance.ResetContentsOpenTableList();

    private static void Kill(IEnumerable<Figure> victims)
    {
        // Whoever falls leaves the list.
        foreach (var victim in victims.ToArray())
        {
            // Skips whoever is gone, already dead or without a simulation actor. The rest take the
            // largest finite float as damage, so death goes through the usual damage path.
            if (victim.Exists() && victim.IsAlive() && victim.SimulationCharacter is { } actor)
                actor.Stat.DamageHp(float.MaxValue, null, null, HitType.Critical, -1);
        }
    }

    /// <summary>
    /// A character without a display is passed over.
    /// </summary>
    private static void Silence(Figure character) => character.Hud?.SetDialogEnabled(false, "");

    private static void Raise(EventType type) => EventManager.Instance.DispatchEvent(type);
}
