using Honeymoor.Engine.Behaviour;
using Honeymoor.Game.View.Behaviour;
using Honeymoor.Game.View.Hud;
using Orv;

namespace Honeymoor.Game.View.Characters;

/// <summary>How characters are built: every figure that is drawn can come to life under the path that design rows name, such as "figures/bram".</summary>
public static class CharacterTemplate
{
    private const string Folder = Core.AssetDirectory + "figures/";

    public static void Register(Runtime runtime) => runtime.Services.Get<Engine.Assets>().RegisterFolder(
        Folder,
        id => Looks.Of(runtime).Figures.TryGet(id, out _),
        id => new Template(() => Build(id)));

    /// <summary>A character without a row, for scenes that place their own.</summary>
    public static SceneObject Build(string figureID)
    {
        var skeleton = new SceneObject("Skeleton");
        skeleton.AddComponent(new Skeleton(figureID));
        var hud = new SceneObject("Hud");
        hud.AddComponent<CharacterHud>();
        var made = new SceneObject(figureID) { Children = [skeleton, hud] };
        made.AddComponent<Character>();
        made.AddComponent<WalkAgent>();
        made.AddComponent(new BehaviourTree { Root = CharacterTree.Create(), Enabled = false });
        return made;
    }
}
