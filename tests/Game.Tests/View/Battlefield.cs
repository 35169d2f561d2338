using System.Numerics;
using Honeymoor.Engine;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Pools;
using Character = Orv.Character;

namespace Honeymoor.Game.Tests.View;

/// <summary>A running game with the real tables and an empty field, on which a test places whom it needs.</summary>
public sealed class Battlefield : IDisposable
{
    public const long Bram = 1100601, Wim = 1100101, Marn = 1101001, Capling = 1210101, Grumbark = 1301201, Lumo = 1900101;

    /// <summary>Frames of a sixtieth of a second: the characters think at every second one.</summary>
    public const float Frame = 1f / 60f;

    public Battlefield(eDefineMapType mapType = eDefineMapType.Field)
    {
        Game.WithTables();
        Game.Runtime.Services.Add<IFieldRequests>(new Server(this));
        // Scenes without anything in them: the test is the map.
        foreach (var scene in (ReadOnlySpan<string>)["GameScene", "ArenaScene", "LabyrinthScene", "TowerScene", "SpecialDungeonScene"])
            Game.Runtime.Scenes.Register(scene, static _ => { });
        Enter(mapType);
        Characters.Random = new Random(1);
    }

    public TestGame Game { get; } = new();

    /// <summary>What the server was asked, one text for each request.</summary>
    public List<string> Requests { get; } = [];

    public static CharacterManager Characters => CharacterManager.Instance;

    public static WorldManager World => WorldManager.Instance;

    /// <summary>Goes to the first map of a kind and makes its floor 400 units wide and 200 deep.</summary>
    public void Enter(eDefineMapType mapType)
    {
        var map = TableManager.Instance.Rows<TableMap>().First(row => row.MapType == mapType);
        DataManager.Instance.BrevansData.MapType = mapType;
        World.LoadMap(map.ID);
        Game.Host.Run(3);
        World.LoadMapComplete();
        World.Floor.Clear();
        World.Floor.AddRectangle(-200f, -100f, 200f, 100f);
        var view = new SceneObject("View");
        Game.Host.Scene.Add(view);
        ResourceManager.Instance.SetPoolViews(view);
    }

    /// <summary>One of the player's heroes; the first one leads.</summary>
    public Character AddHero(long tID, float x = 0f, float z = 0f, long level = 1)
    {
        var hero = Add(tID, x, z);
        hero.SetHeroData(new HeroData { TID = tID, Level = level });
        hero.SetLevel(level, 0);
        Characters.AddMyHero(hero);
        if (Characters.MyLeader is null) Characters.SetMyLeader(hero);
        else hero.SetFollowTarget(Characters.MyLeader);
        return hero;
    }

    public Character AddMonster(long tID = Capling, float x = 0f, float z = 0f, long level = 1)
    {
        var monster = Add(tID, x, z);
        monster.SetLevel(level, 0);
        Characters.AddMonster(monster);
        return monster;
    }

    public Character AddPet()
    {
        var row = TableManager.Instance.Get<TablePet>(Lumo)!;
        return ResourceManager.Instance.CharacterPool.GetResourceByTable(row, row.Template!)!;
    }

    /// <summary>Somebody who takes part in the battle and stands in no list.</summary>
    public Character Add(long tID, float x = 0f, float z = 0f, TeamType team = TeamType.None)
    {
        var row = TableManager.Instance.Get<TableCharacter>(tID)!;
        var character = ResourceManager.Instance.CharacterPool.GetResourceByTable(row, row.Template, new Vector3(x, 0f, z))!;
        character.InitActor(team);
        character.SetLevel(1, 0);
        return character;
    }

    public static long RowOf(eDefineUnitType type) => TableManager.Instance.Rows<TableCharacter>().First(row => row.Type == type).ID;

    /// <summary>Lets all who are here think and fight.</summary>
    public void Fight(float seconds)
    {
        foreach (var character in Characters.MyHeroList.Concat(Characters.MonsterList)) character.EnableBehavior();
        Characters.NeedUpdateBehaviorManager = true;
        Game.Host.RunSeconds(seconds);
    }

    /// <summary>Gives a character more health than anybody can take.</summary>
    public static void Toughen(Character character)
    {
        character.SimulationCharacter!.Stat.AttachStatusDelta(eDefineStatType.Health, 1e8f, isMultiply: false);
        character.SetMaxHP();
    }

    public void Kill(Character character) => character.SimulationCharacter!.Stat.SetHp(0f, forcedUpdate: true);

    public void Dispose() => Game.Dispose();

    private sealed class Server(Battlefield field) : IFieldRequests
    {
        public bool ReqDrop(IEnumerable<(int Serial, long TID)> dyingCharacters) =>
            Note($"Drop {string.Join(" ", dyingCharacters.Select(static kill => $"{kill.Serial}:{kill.TID}"))}");

        public bool ReqFieldNpcInteraction(int serial, long tID) => Note($"Npc {serial}:{tID}");

        private bool Note(string request)
        {
            field.Requests.Add(request);
            return true;
        }
    }
}
