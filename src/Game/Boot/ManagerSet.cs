/*
 * Equips a runtime with what the game needs: the object that carries the managers, the title
 * scene, the network client and the shared services. Create runs these steps in that order,
 * because the later ones reach for managers that the first has put in place. The managers, the
 * title and the services are each checked for beforehand, so a repeated call with the same runtime
 * doesn't add them twice.
 */
using Honeymoor.Game.Features.Chat;
using Honeymoor.Game.Features.Economy.ItemLog;
using Honeymoor.Game.Features.Economy.Shows;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Field;
using Honeymoor.Game.Modes.Competitive.Rankings;
using Honeymoor.Game.Service;
using Honeymoor.Game.Title;
using Honeymoor.Game.View.Characters;
using Network;

namespace Honeymoor.Game.Boot;

/// <summary>The one place that makes the managers of a running game.</summary>
public static class ManagerSet
{
    /// <summary>Makes every manager, unless this game has them already.</summary>
    public static void Create(Runtime runtime)
    {
        // Compares the runtime and not just existence: with no manager the left side is null, and
        // a manager of another runtime differs too, so in both cases a new set is built.
        if (GlobalManager.InstanceOrNone?.Runtime != runtime) runtime.Scenes.Persistent.Add(Build());
        if (!runtime.Scenes.CanLoad(GlobalManager.TitleScene)) BaseScene.Register<TitleScene>(runtime, GlobalManager.TitleScene);
        // Has no check of its own here, so it is called on each Create, also when the managers
        // were there already.
        NetworkManager.Instance.CreateClient(runtime);
        // The item log stands for the whole group: AddServices adds it first, and once it is found
        // none of the other services is added.
        if (runtime.Services.Find<ItemLogData>() is null) AddServices(runtime);
    }

    /// <summary>What the game keeps beside its managers, found by who needs it.</summary>
    private static void AddServices(Runtime runtime)
    {
        var itemLog = new ItemLogData();
        runtime.Services.Add(itemLog);
        // The same object under a further type, so whoever asks for the log by either interface or
        // by its class shares one state. The chat below is registered likewise.
        runtime.Services.Add<IItemLog>(itemLog);
        runtime.Services.Add<IKillLog>(itemLog);
        runtime.Services.Add<IHeroPower>(new HeroPower());
        runtime.Services.Add(new RankingData());
        var marketing = new MarketingManager(runtime);
        // Needs the ResourceManager instance, so the managers must have been built before the
        // services.
        marketing.Follow(ResourceManager.Instance);
        runtime.Services.Add<IMarketing>(marketing);
        var chat = new ChatData();
        runtime.Services.Add<ICrewChat>(chat);
        runtime.Services.Add(chat);
    }

    /// <summary>One object with all managers on it, in the order in which they wake.</summary>
    private static SceneObject Build()
    {
        // Moving a line here changes the order of waking, so check what a manager uses on waking
        // before you do.
        var managers = new SceneObject("Manager");
        managers.AddComponent<GlobalManager>();
        managers.AddComponent<EventManager>();
        managers.AddComponent<ZED5Manager>();
        managers.AddComponent<SignInManager>();
        managers.AddComponent<UIManager>();
        managers.AddComponent<ResourceManager>();
        managers.AddComponent<TableManager>();
        managers.AddComponent<SoundManager>();
        managers.AddComponent<CameraManager>();
        managers.AddComponent<EffectManager>();
        managers.AddComponent<SimulationManager>();
        managers.AddComponent<DataManager>();
        managers.AddComponent<CharacterManager>();
        managers.AddComponent<WorldManager>();
        managers.AddComponent<QuestManager>();
        managers.AddComponent<AdManager>();
        return managers;
    }
}
