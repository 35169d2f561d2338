using System.Collections.ObjectModel;
using Shared.Actor;
using Shared.Command;
using Shared.Extensions;

namespace Shared;

public sealed partial class Context
{
    /// <summary>The teams in the order in which they first appeared.</summary>
    private readonly List<(TeamType Type, List<Character> Members)> _teams = [];

    /// <summary>Issues the command that creates a combatant.</summary>
    /// <param name="accrueStatusDeltas">Changes of stats for the whole side, by row id.</param>
    /// <param name="mechanisms">Ids of the mechanisms to attach; their values aren't used.</param>
    /// <param name="statusDeltas">The combatant's own changes, added to those of its side.</param>
    /// <param name="statCelibrate">Factors on single stats, applied last.</param>
    /// <returns>The serial that the combatant will have.</returns>
    public long AddCharacter(
        TeamType team,
        long tid,
        long level,
        int grade,
        long runeTID,
        long costumeTID,
        Vector3 position,
        IReadOnlyDictionary<long, float>? accrueStatusDeltas = null,
        IReadOnlyDictionary<long, float>? mechanisms = null,
        IReadOnlyDictionary<long, float>? statusDeltas = null,
        IReadOnlyList<(eDefineStatType Stat, float Value)>? statCelibrate = null)
    {
        var command = CreateCommand<InitCharacterCommand>();
        command.Serial = ObjectFactory.NextSerial();
        command.Team = team;
        command.TID = tid;
        command.Level = level;
        command.Grade = grade;
        command.RuneTID = runeTID;
        command.CostumeTID = costumeTID;
        command.Position = position;
        command.Direction = team == TeamType.Team1 ? Vector3.UnitX : -Vector3.UnitX;
        Accrue(command.AccrueStatusDeltaList, accrueStatusDeltas);
        Accrue(command.AccrueStatusDeltaList, statusDeltas);
        Accrue(command.MechanismList, mechanisms);
        command.StatCalibrate.AddRange(statCelibrate ?? []);
        var serial = command.Serial;
        AppendCommand(command);
        return serial;
    }

    /// <summary>A running combatant with the model's own transform and tree, to be equipped and then registered.</summary>
    /// <returns>None without a row for the combatant or its level.</returns>
    internal Character? CreateCharacter(
        long serial, TeamType team, long tid, ITransform transform, long level, int grade)
    {
        var character = ObjectFactory.Create<Character>(serial);
        character.Team = team;
        if (character.Init(this, tid, transform, true) && character.SetLevel(level, grade)) return character;
        character.Release();
        ObjectFactory.Release(character);
        return null;
    }

    /// <summary>Registers a combatant that is set up.</summary>
    /// <exception cref="ArgumentException">The serial is registered already.</exception>
    public void AddCharacter(Character character)
    {
        if (!Characters.TryAdd(character.Serial, character))
        {
            throw new ArgumentException($"Combatant {character.Serial} is in the battle already.", nameof(character));
        }
        var members = GetTeam(character.Team);
        if (members is null)
        {
            members = [];
            _teams.Add((character.Team, members));
        }
        members.Add(character);
    }

    public Character? GetCharacter(long serial) =>
        Characters.TryGetValue(serial, out var character) ? character : null;

    /// <summary>Ends a combatant; the next update takes it out.</summary>
    public void RemoveCharacter(long serial) => GetCharacter(serial)?.Release();

    /// <summary>The members in the order of their creation, to be read only; none when nobody ever fought there.</summary>
    public List<Character>? GetTeam(TeamType team)
    {
        foreach (var (type, members) in _teams)
        {
            if (type == team) return members;
        }
        return null;
    }

    public List<Character>? GetEnemyTeam(TeamType team) =>
        GetTeam(team == TeamType.Team1 ? TeamType.Team2 : TeamType.Team1);

    /// <summary>Whether the target has the keyword; everybody has 0.</summary>
    public static bool CheckKeyword(Character target, eDefineKeyword keyword) =>
        keyword == eDefineKeyword.Keyword_All || Array.IndexOf(target.Keywords, keyword) >= 0;

    /// <summary>The one team that still stands. Who will revive counts as standing.</summary>
    /// <returns>None while several stand, and when nobody does.</returns>
    public TeamType GetWinTeam()
    {
        var winner = TeamType.None;
        foreach (var character in Characters)
        {
            if (character.IsDead && !character.HasRevivalState) continue;
            if (winner != TeamType.None && winner != character.Team) return TeamType.None;
            winner = character.Team;
        }
        return winner;
    }

    /// <summary>The team with the largest share of its health left; of equal ones the first by number.</summary>
    public TeamType GetWinTeamByDecision()
    {
        var winner = TeamType.Team1;
        var best = 0f;
        foreach (var (type, members) in _teams)
        {
            var total = 0f;
            var remaining = 0f;
            foreach (var member in members)
            {
                total += MathF.Max(0, member.Stat.FullHealth);
                remaining += MathF.Max(0, member.Stat.CurrentHealth);
            }
            var ratio = total > 0 ? remaining / total : 0;
            if (ratio > best || (ratio == best && type < winner)) (winner, best) = (type, ratio);
        }
        return winner;
    }

    private static void Accrue(List<(long TID, float Value)> sums, IReadOnlyDictionary<long, float>? values)
    {
        foreach (var (id, value) in values ?? ReadOnlyDictionary<long, float>.Empty) sums.Accrue(id, value);
    }
}
