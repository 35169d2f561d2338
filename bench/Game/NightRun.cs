using System.Globalization;
using Honeymoor.Engine;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Pools;
using Honeymoor.Play.Tests;
using Microsoft.Data.Sqlite;
using static Honeymoor.Bench.Game.LocalGame;

namespace Honeymoor.Bench.Game;

/// <summary>
/// A night in which nobody looks at the game: it plays against its own server as fast as both can, on one clock. The
/// party hunts, fights bosses and climbs; now and then the connection drops. Each half hour of the night writes a line, and
/// the run fails when the field stands still, memory grows, an error was logged, the server didn't pay exactly once for each
/// monster, the game didn't hear exactly once of each payment, or both hold different belongings.
/// </summary>
/// <remarks>
/// Start it with <c>dotnet run -c Release --project bench -- night 8 7</c>: 8 hours with a drop every 7 minutes; 0 is for none. With a third number
/// a newcomer plays for so many minutes, leaves the party at the edge of its strength, and nobody looks in at all: then the last hour must earn what the first did, on the same rank.
/// </remarks>
public sealed class NightRun : IAsyncDisposable
{
    private const int MinutesPerLine = 30;

    /// <summary>Megabytes that the game may hold more at the end of the night than after its first hour.</summary>
    private const double MostGrowth = 8;

    /// <summary>Of the first hour's gold, what the last one must bring at least. Monsters fall by chance, and an hour varies by some 4 %.</summary>
    private const double LeastShare = 0.9;

    /// <summary>The ten summons that each day brings for nothing.</summary>
    private const long FreeSummons = 1800120;

    private static readonly string[] Cuts =
    [
        nameof(ReqDrop), nameof(AnsDrop), nameof(ReqClearMap), nameof(AnsClearMap), nameof(ReqEnterMap), nameof(AnsEnterMap),
        nameof(ReqUpdateQuest), nameof(AnsUpdateQuest), nameof(ReqHeroLevelUp), nameof(NtfUpdateGoods), nameof(ReqKeepAlive),
    ];

    private readonly LocalGame _game = new();
    private readonly int _minutesPerCut;

    /// <summary>How many minutes a newcomer plays before a night in which nobody looks in; 0 when somebody does.</summary>
    private readonly int _evening;
    private int _cuts;
    private int _drops;
    private bool _isComingBack;

    private NightRun(int minutesPerCut, int evening)
    {
        (_minutesPerCut, _evening) = (minutesPerCut, evening);
        _game.Host.BeforeFrame += _ => CountDrops();
    }

    private static WorldManager World => WorldManager.Instance;

    private static long Gold => Player.BrevansData.GetGoods(eDefineGoods.Gold);

    /// <param name="arguments">How many hours the night has, 8 if it isn't said, the minutes from drop to drop, else 7, and those of the evening before.</param>
    /// <returns>The program's exit code.</returns>
    public static async Task<int> Play(string[] arguments)
    {
        var hours = arguments is [var text, ..] ? double.Parse(text, CultureInfo.InvariantCulture) : 8;
        await using var night = new NightRun(
            arguments is [_, var minutes, ..] ? int.Parse(minutes, CultureInfo.InvariantCulture) : 7,
            arguments is [_, _, var bedtime, ..] ? int.Parse(bedtime, CultureInfo.InvariantCulture) : 0);
        await night._game.Server.Ready;
        return night.Play(hours);
    }

    public ValueTask DisposeAsync() => _game.DisposeAsync();

    private int Play(double hours)
    {
        _game.Enter();
        // Whoever leaves the party alone for a night tells it to look for its enemies.
        Player.AutoPlaying = true;
        if (_evening > 0)
        {
            var newcomer = new Newcomer(seconds => _game.Host.Run(1, seconds));
            newcomer.PlayUntil(_evening * 60f);
            newcomer.LeaveAlone();
        }
        else _game.Ask(static () => Client.ReqGachaPickUp(FreeSummons));

        var (rank, gold) = (Player.MapRank, new List<long> { Gold });
        double early = 0, late = 0;
        var paid = 0L;
        for (var minute = 1; minute <= hours * 60; minute++)
        {
            _game.Run(60f);
            if (_evening == 0) LookIn(minute);
            if (minute % MinutesPerLine != 0) continue;
            CompareWithServer();
            if (minute % 60 == 0) gold.Add(Gold);
            if (_game.Ledger.Payments == paid) KeepPicture(minute);
            paid = _game.Ledger.Payments;
            late = Megabytes();
            if (minute <= 60) early = late;
            Report(minute, late);
        }
        CompareWithServer();
        var ledger = _game.Ledger;
        if (ledger.Unpaid > 0) _game.Faults.Add($"the game didn't hear of the payment for {ledger.Unpaid} of {ledger.Falls} falls");
        if (ledger.Undue > 0) _game.Faults.Add($"the game heard of {ledger.Undue} payments that weren't due");
        if (CountPaidFalls() is var granted && granted != ledger.Falls) _game.Faults.Add($"the server paid {granted} times for {ledger.Falls} falls");
        if (late - early > MostGrowth) _game.Faults.Add(string.Create(CultureInfo.InvariantCulture, $"memory grew from {early:0.0} to {late:0.0} MB"));
        if (_evening > 0) CompareHours(rank, gold);
        _game.Faults.AddRange(_game.Host.Errors);
        foreach (var fault in _game.Faults.Distinct()) Console.WriteLine(fault);
        Console.WriteLine(_game.Faults.Count == 0 ? "A quiet night." : $"{_game.Faults.Count} faults.");
        return _game.Faults.Count == 0 ? 0 : 1;
    }

    /// <summary>Nobody spends anything at night, so what is there more at the end of an hour was earned in it.</summary>
    private void CompareHours(long rank, List<long> gold)
    {
        var earned = gold.Zip(gold.Skip(1), static (before, after) => after - before).ToList();
        Console.WriteLine($"earned by the hour: {string.Join(' ', earned)}; rank {rank} in the evening, {Player.MapRank} in the morning");
        if (Player.MapRank < rank) _game.Faults.Add($"the party slid from rank {rank} to {Player.MapRank}");
        if (earned[^1] < earned[0] * LeastShare) _game.Faults.Add("the last hour earned less than the first");
    }

    /// <summary>What a player does who passes by: heroes get their levels and their friends, bosses are challenged again.</summary>
    private void LookIn(int minute)
    {
        if (minute % 10 == 1) SendParty();
        foreach (var hero in Player.GetFormationData(eDefinePresetType.PresetField, Player.FormationNum).HeroDict.Keys.ToArray())
        {
            for (var level = 0; level < 5; level++) _game.Ask(() => Client.ReqHeroLevelUp(hero));
        }
        if (!World.IsAutoBossSummon && minute % 5 == 0)
        {
            World.ChangeAutoBossSummon(true, raiseEvent: true);
            GameScene.ProcessAutoBossSummon();
        }
        if (_minutesPerCut > 0 && minute % _minutesPerCut == 0) _game.Server.Faults.CutAt(Cuts[_cuts++ % Cuts.Length]);
    }

    /// <summary>As many of the strongest heroes as may fight by now.</summary>
    private void SendParty()
    {
        var number = Player.FormationNum;
        var party = Player.GetFormationData(eDefinePresetType.PresetField, number);
        if (party.HeroDict.Count == Math.Min(Player.MaxTeamCapacity, Player.HeroDataList.Count)) return;
        party.SetFormation([.. Player.HeroDataList.OrderByDescending(static hero => hero.Level).Take(Player.MaxTeamCapacity)
            .Select(static (hero, slot) => (hero.TID, (short)slot))]);
        _game.Ask(() => Client.ReqSavePreset(eDefinePresetType.PresetField, number, party.Name, party.ToSlotList()));
        EventManager.Instance.DispatchEvent(EventType.MapRankUpdate, Player.MapID, Player.MapRank);
    }

    /// <summary>After a new sign-in the game holds what the server does; it must have held the same before.</summary>
    private void CompareWithServer()
    {
        // Whoever signs in between a victory and the next rank is led there by the server.
        _game.Until(static () => !World.MapCleared && !World.MapClearRequested, "nobody went on after a victory");
        World.SetForcedPause(true);
        _game.Until(() => Client.IsIdle && CharacterManager.Instance.DyingCharacters.Count == 0 && _game.Ledger.Unpaid == 0, "the server didn't answer");
        // Answers come in order, so after this one nothing is on its way.
        var isAnswered = false;
        _game.Until(() =>
        {
            if (!isAnswered && Client.IsIdle) Client.ReqContentsAccess(eDefineContentsType.Mission, 0, () => isAnswered = true);
            return isAnswered;
        }, "the server didn't answer");
        var held = Belongings.List();
        _game.Return(TimeSpan.Zero);
        var stored = Belongings.List();
        foreach (var line in held.Except(stored)) _game.Faults.Add($"only the game holds {line}");
        foreach (var line in stored.Except(held)) _game.Faults.Add($"only the server holds {line}");
        World.SetForcedPause(false);
    }

    /// <summary>The server numbers its payments; the file holds the last ones.</summary>
    private long CountPaidFalls()
    {
        var settings = new SqliteConnectionStringBuilder { DataSource = _game.DatabaseFile, Mode = SqliteOpenMode.ReadOnly, Pooling = false };
        using var database = new SqliteConnection(settings.ToString());
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = "SELECT max(json_extract(Value, '$.Number')) FROM Record WHERE Kind = 'Payment'";
        return (long)command.ExecuteScalar()!;
    }

    private void Report(int minute, double megabytes)
    {
        var resources = ResourceManager.Instance;
        Console.WriteLine(string.Create(
            CultureInfo.InvariantCulture,
            $"{minute / 60}:{minute % 60:00}  rank {Player.MapRank}/{Player.MaxMapRank}  falls {_game.Ledger.Falls}  paid {_game.Ledger.Payments}  gold {Gold}  {megabytes:0.0} MB of {Environment.WorkingSet / 1048576}  {Count(resources.Object.Scene)}+{Count(_game.Host.Scene)} objects  heroes {CharacterManager.Instance.MyHeroList.Count}  monsters {CharacterManager.Instance.MonsterList.Count}  pools {Children(resources.CharacterPool.View)}/{Children(resources.DropItemPool.View)}/{Children(resources.EffectPool.View)}/{Children(resources.MissilePool.View)}  drops {_drops}  errors {_game.Host.Errors.Count}"));
    }

    private void KeepPicture(int minute)
    {
        var file = Path.Combine(Path.GetTempPath(), string.Create(CultureInfo.InvariantCulture, $"honeymoor-night-{minute}.png"));
        _game.Host.SavePicture(file);
        _game.Faults.Add($"nothing was earned in the time before {file}");
    }

    private static int Children(SceneObject? view) => view?.Children.Count ?? 0;

    private static int Count(Scene? scene)
    {
        return scene?.Roots.Sum(Below) ?? 0;

        static int Below(SceneObject target) => 1 + target.Children.Sum(Below);
    }

    private static double Megabytes()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        return GC.GetTotalMemory(forceFullCollection: true) / 1048576.0;
    }

    private void CountDrops()
    {
        if (Client.IsReconnectFlow && !_isComingBack) _drops++;
        _isComingBack = Client.IsReconnectFlow;
    }
}
