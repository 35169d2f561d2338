/*
 * Sends messages through writer and reader and checks what arrives. The broad test fills every
 * message but one at random and passes it through a whole codec, comparing both sides as JSON. The
 * others deal with messages whose Load does more than copy fields; they use Copy and Read, which
 * leave out the frame and work on the fields alone.
 */
using System.Text.Json;
using CsCheck;

namespace Honeymoor.Protocol.Tests.Messages;

public sealed class RoundTripTests
{
    /// <summary>
    /// The elements of a tuple are fields, which JSON skips by default; differences inside tuples
    /// would go unnoticed.
    /// </summary>
    private static readonly JsonSerializerOptions WithTuples = new() { IncludeFields = true };

    /// <summary>All messages but <see cref="AnsDrop"/>, which changes what it reads.</summary>
    [Fact]
    public void Every_message_arrives_as_it_was_sent()
    {
        var header = new DefaultTypeHeader(GameMessages.Table);
        IMessage? received = null;
        var codec = new DefaultClientPacket(header) { Completed = message => received = message };

        // One thread, because the samples share codec and received. Each of the 20 seeds goes
        // through all the mappers.
        Gen.Int.Sample(
            seed =>
            {
                var random = new RandomMessage(seed);
                foreach (var mapper in header.Mappers.Where(mapper => mapper.Type != typeof(AnsDrop)))
                {
                    var sent = random.Fill(mapper.CreateObject());
                    // Completed runs within Decode, so received is set when the next line looks at
                    // it.
                    codec.Decode(codec.Encode(sent).Span);
                    Assert.IsType(mapper.Type, received);
                    Assert.Equal(Describe(sent), Describe(received!));
                }
            },
            iter: 20,
            threads: 1);
    }

    [Fact]
    public void Drops_hold_their_own_rewards_and_the_default_ones()
    {
        // The first drop is flagged as shared and comes back with the very same reward object as
        // DefaultReward. The second sends 2 and 3 and gets the default 1 appended, which is why
        // this message cannot be compared with what was sent.
        var sent = new AnsDrop { DefaultReward = Rewards(1) };
        sent.Drops.Add((10, 100, true, sent.DefaultReward));
        sent.Drops.Add((11, 101, false, Rewards(2, 3)));

        var read = Copy(sent);

        Assert.Same(read.DefaultReward, read.Drops[0].Reward);
        Assert.Equal([2, 3, 1], read.Drops[1].Reward.Rewards.Select(reward => reward.TID));
        Assert.Equal((11, 101, false), (read.Drops[1].Serial, read.Drops[1].TID, read.Drops[1].IsShared));
    }

    [Fact]
    public void Of_repeated_heroes_and_summons_the_first_counts()
    {
        // Hero 1 comes twice, with 5 and then 6. The 6 is dropped, but its bytes must still be
        // read, or hero 2 would start in the wrong place.
        var potentials = Read<AnsHeroPotential>(writer =>
        {
            writer.WriteInt32(3);
            foreach (var (hero, potential) in new[] { (1L, 5L), (1L, 6L), (2L, 7L) })
            {
                writer.WriteInt64(hero);
                writer.WriteInt32(1);
                writer.WriteInt64(potential);
                writer.WriteBool(true);
            }
        });
        Assert.Equal([1, 2], potentials.Potentials.Keys);
        Assert.Equal([5, 7], potentials.Potentials.Values.Select(list => list.Single().TID));

        // Both entries have key 1; package 5 stays and 6 is ignored.
        var costumes = Read<AnsGachaCostumeRewarded>(writer =>
        {
            writer.WriteInt32(2);
            foreach (long package in new[] { 5, 6 })
            {
                writer.WriteInt64(1);
                writer.WriteInt32(1);
                writer.WriteInt64(package);
            }
        });
        Assert.Equal([5L], costumes.Packages.Single().Value);
    }

    [Fact]
    public void Counters_replace_those_of_the_last_answer()
    {
        // HeroGradeUp is there before Load and must be gone afterwards, not joined by PetLevelUp.
        var counts = new AnsAccCounts { AccCounts = [(eDefineAccuCountDataType.HeroGradeUp, 1)] };
        var writer = new MessageWriter();
        new AnsAccCounts { AccCounts = [(eDefineAccuCountDataType.PetLevelUp, 7)] }.Save(writer);

        counts.Load(new MessageReader(writer.Written.ToArray()));

        Assert.Equal([(eDefineAccuCountDataType.PetLevelUp, 7)], counts.AccCounts);
    }

    /// <summary>
    /// The runtime type is passed on, since by IMessage alone the fields of the message would be
    /// missing.
    /// </summary>
    private static string Describe(IMessage message) =>
        JsonSerializer.Serialize(message, message.GetType(), WithTuples);

    private static RewardResultPacket Rewards(params long[] ids) =>
        new() { Rewards = [.. ids.Select(id => new RewardResultPacket.Reward { TID = id })] };

    private static T Copy<T>(T message) where T : IMessage, new() => Read<T>(message.Save);

    /// <summary>
    /// Taking the writing as a delegate allows bytes that no Save would produce, such as repeated
    /// keys.
    /// </summary>
    private static T Read<T>(Action<MessageWriter> write) where T : IMessage, new()
    {
        var writer = new MessageWriter();
        write(writer);
        var message = new T();
        message.Load(new MessageReader(writer.Written.ToArray()));
        return message;
    }
}
