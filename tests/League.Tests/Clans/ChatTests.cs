/*
 * Checks the chat of a club from the members' side: live frames over a WebSocket, and the stored
 * history over plain requests. Each test that plays a league starts its own, signs players in,
 * puts them in a club and opens an Ear for whoever listens. Frames wait in an Ear in the order in
 * which they came, and Next takes exactly one, so a test has to read off the frames it doesn't
 * care about before it can check a later one. History shows what has been stored, which is how a
 * test proves that a repeated or refused message left nothing behind.
 */
using System.Diagnostics;
using System.Net.WebSockets;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Zarn.League.Tests.Events;
using Zarn.League.World;

namespace Zarn.League.Tests.Clans;

public sealed class ChatTests
{
    /// <summary>
    /// Values of the Type field in a frame, as they go over the wire. The history uses the same
    /// field, with further numbers such as 11 for a member who joined.
    /// </summary>
    private const int Message = 1, Init = 2, Error = 3, Deleted = 8, Seen = 12, Reaction = 13;

    [Fact]
    public async Task Members_talk_and_everything_happens_once()
    {
        await using TestLeague league = await TestLeague.Start();
        Player captain = await league.SignIn(), friend = await league.SignIn(), stranger = await league.SignIn();
        Guid clan = await captain.Found("Chat Crew");
        await friend.Ask(clan);
        // The stranger is turned away while connecting, so there is no Ear on which an error could
        // arrive.
        await Assert.ThrowsAsync<WebSocketException>(() => Ear.OpenChat(league, stranger, clan));
        await using Ear one = await Ear.OpenChat(league, captain, clan), other = await Ear.OpenChat(league, friend, clan);
        // Message 1 says that the friend has joined.
        Assert.Equal(1, (int)(await Next(one, Init))["MessagesCount"]!);
        // Takes the greeting off this ear too, or it would be read in place of the first message
        // below.
        await Next(other, Init);

        // The key is chosen by the client and comes back in the echo and in the history. It lets
        // the league recognise a message that is sent twice.
        var key = Guid.NewGuid();
        object hello = new { Type = Message, Key = key, Payload = new { Message = "  Hello & <b>good luck</b>  " } };
        await one.Say(hello);
        JsonNode heard = (await other.Next())!;
        // The number is 2 because the friend's joining took 1. Spaces and markup come back just as
        // they were sent.
        Assert.Equal((2, "  Hello & <b>good luck</b>  ", key), ((int)heard["Payload"]!["Id"]!, (string)heard["Payload"]!["Message"]!, (Guid)heard["Key"]!));
        Assert.Equal(heard.ToJsonString(), (await one.Next())!.ToJsonString());
        // A client whose echo got lost sends the message again. It gets the same echo, and there is no second message.
        await one.Say(hello);
        Assert.Equal(heard.ToJsonString(), (await one.Next())!.ToJsonString());

        // A member can't have seen more messages than there are, nor fewer than before.
        foreach (int seen in new[] { 57, 1 })
        {
            // Two messages exist, so 57 is cut to 2, and the 1 that follows leaves it at 2. Both
            // members get a frame each time, even when nothing has changed.
            await other.Say(new { Type = Seen, Payload = seen });
            Assert.Equal(2, (int)await Next(one, Seen));
            await Next(other, Seen);
        }
        // The repeated 3 is announced like the others. In the history below only the last
        // reaction, 5, remains, at revision 4 after the message and three reactions.
        foreach (int reaction in new[] { 3, 3, 5 })
        {
            await other.Say(new { Type = Reaction, Payload = new { MessageId = 2, Reaction = reaction } });
            Assert.Equal(reaction, (int)(await Next(one, Reaction))["Reaction"]!);
            await Next(other, Reaction);
        }
        // Members can't delete the messages of others. Only the member who tries hears of the refusal.
        await other.Say(new { Type = Deleted, Key = key, Payload = new { MessageId = 2 } });
        JsonNode refused = (await other.Next())!;
        // The error repeats the key of the refused deletion, so that a client can tell which of
        // its requests failed.
        Assert.Equal((Error, key), ((int)refused["Type"]!, (Guid)refused["Key"]!));
        // One text has 501 characters, the other ends in half of a surrogate pair. The second is
        // written as finished JSON, since the serializer would replace a lone surrogate in a C#
        // string.
        foreach (object wrong in new object[] { new { Type = Message, Payload = new { Message = new string('x', 501) } }, """{"Type":1,"Payload":{"Message":"half a letter \ud800"}}""" })
        {
            await other.Say(wrong);
            await Next(other, Error);
        }

        JsonArray history = await History(friend, clan);
        // Only the joining and one message are stored: the message sent twice counts once, and the
        // refused ones not at all.
        Assert.Equal([(11, 1), (1, 2)], history.Select(entry => ((int)entry!["Type"]!, (int)entry["Id"]!)));
        Assert.Equal((5, 4, key), ((int)history[1]!["Reactions"]![$"{friend.ProfileId}"]!, (int)history[1]!["Revision"]!, (Guid)history[1]!["Key"]!));
        // The author may delete the message. Its entry stays in its place with an empty text, so
        // the numbers of the others don't shift.
        await one.Say(new { Type = Deleted, Payload = new { MessageId = 2 } });
        await Next(other, Deleted);
        Assert.Equal("", (string)(await History(friend, clan))[1]!["Message"]!);

        await captain.Remove(clan, friend);
        // Null means that the league has closed the connection. No frame comes before it, not even
        // one about the removal.
        Assert.Null(await other.Next());
        Assert.Equal(403, (await friend.Backend("chathistory", $"history/clans/{clan}?start=9&take=9")).Status);
        // The deleted message now has type 8 instead of 1, and the removal has added an entry of
        // type 10.
        Assert.Equal([11, 8, 10], (await History(captain, clan)).Select(entry => (int)entry!["Type"]!));
    }

    [Fact]
    public async Task Messages_that_are_sent_too_fast_are_delayed_and_none_is_lost()
    {
        await using TestLeague league = await TestLeague.Start();
        Player captain = await league.SignIn();
        await using Ear ear = await Ear.OpenChat(league, captain, await captain.Found("Chat Crew"));
        await Next(ear, Init);
        long begun = Stopwatch.GetTimestamp();
        // Sends the whole burst before reading any of it, so that the messages come faster than
        // the league lets them through.
        for (int number = 0; number < 23; number++)
            await ear.Say(new { Type = Message, Payload = new { Message = $"{number}" } });
        for (int number = 0; number < 23; number++)
            Assert.Equal($"{number}", (string)(await Next(ear, Message))["Message"]!);
        // This is real time, not the league's clock. Less than a second would mean that nothing
        // was held back.
        Assert.InRange(Stopwatch.GetElapsedTime(begun).TotalSeconds, 1, 60);
    }

    [Fact]
    public async Task Deleting_an_account_removes_its_messages_while_others_are_reading()
    {
        await using TestLeague league = await TestLeague.Start();
        Player captain = await league.SignIn(), friend = await league.SignIn();
        Guid clan = await captain.Found("Chat Crew");
        await friend.Ask(clan);
        await using Ear one = await Ear.OpenChat(league, captain, clan), other = await Ear.OpenChat(league, friend, clan);
        await Next(one, Init);
        foreach (string words in new[] { "Hello", "Goodbye" })
        {
            await other.Say(new { Type = Message, Payload = new { Message = words } });
            // Reading each message here leaves the deletions as the next frames in the captain's
            // ear.
            await Next(one, Message);
        }
        await friend.Call("user/deleteAccount", new { IsGuest = true });
        // The joining was message 1, so the friend's two messages are 2 and 3. Each gets a
        // deletion of its own, in that order.
        foreach (int id in new[] { 2, 3 })
            Assert.Equal(id, (int)(await Next(one, Deleted))["MessageId"]!);
    }

    [Fact]
    public async Task A_member_who_loses_the_right_to_chat_is_disconnected()
    {
        await using TestLeague league = await TestLeague.Start();
        Player captain = await league.SignIn();
        Guid clan = await captain.Found("Chat Crew");
        await using Ear ear = await Ear.OpenChat(league, captain, clan);
        await Next(ear, Init);
        Guid sanction = await league.Server.Punish(captain.ProfileId, "Insults", "", null, new Guid("e85748fb-e718-4e29-969f-2db393ba9179"));
        // The punishment ends a connection that is already open, and the lines below show that it
        // also bars new ones and the history.
        Assert.Null(await ear.Next());
        await Assert.ThrowsAsync<WebSocketException>(() => Ear.OpenChat(league, captain, clan));
        Assert.Equal(403, (await captain.Backend("chathistory", $"history/clans/{clan}?start=9&take=9")).Status);
        await league.Server.Forgive(captain.ProfileId, sanction);
        Assert.Empty(await History(captain, clan));
    }

    [Fact]
    public async Task After_a_game_other_managers_tell_how_theirs_went()
    {
        await using TestLeague league = await Fan.Start();
        Player player = await league.SignIn();
        // A club with fewer than ten members has room for the player. This list was read before
        // the player joined, so below it stands for the other managers alone.
        JsonNode clan = (await player.Clans(HttpMethod.Get, "clans?pageSize=100&offset=0&privacy=Public")).Json["Clans"]!.AsArray().First(one => one!["Members"]!.AsArray().Count < 10)!;
        Guid id = (Guid)clan["Id"]!;
        await player.Ask(id);
        await using Ear ear = await Ear.OpenChat(league, player, id);
        // Messages are numbered from 1, so every line with a higher number than this was said
        // after the player came.
        int known = (int)(await Next(ear, Init))["MessagesCount"]!;
        JsonNode contest = await player.Event("Exhibition");
        Assert.Equal(200, (await player.Register(contest, contest.Choose(ItemType.FreeAgent, Fan.Five))).Status);

        JsonNode[] said = await Said();
        // Up to 100 turns of 20 seconds give the game and the talk about 33 minutes of the
        // league's time.
        for (int turn = 0; said.Length == 0 && turn < 100; turn++, said = await Said())
        {
            // The league hangs up on a member who says nothing for a minute.
            await ear.Say(new { Type = Seen, Payload = known });
            // Read in the same turn, so that after the loop the ear holds only what the managers'
            // lines have caused.
            await Next(ear, Seen);
            league.Time!.Advance(TimeSpan.FromSeconds(20));
            await league.Server.CatchUp();
        }
        Assert.InRange(said.Length, 1, 2);
        foreach (JsonNode line in said)
        {
            Assert.Contains((Guid)line["MemberId"]!, clan["Members"]!.AsArray().Select(member => (Guid)member!["ProfileId"]!));
            // The points have one decimal, after a point or a comma depending on the language, as
            // in 87.4 or 87,4.
            Assert.Matches("[0-9]+[.,][0-9]", (string)line["Message"]!);
            Assert.Equal((string)line["Message"]!, (string)(await Next(ear, Message))["Message"]!);
            // The league sends a Seen frame with the number of the line right after each line.
            Assert.Equal((int)line["Id"]!, (int)await Next(ear, Seen));
        }

        // Managers say nothing twice, and nothing about games that no player was there for.
        await league.Restart();
        league.Time!.Advance(TimeSpan.FromDays(2));
        // The same device leads back to the same member. Said captures the variable, so it uses
        // this new sign-in from here on.
        player = await league.SignIn(player.Device);
        await league.Server.CatchUp();
        Assert.Equal(said.Length, (await Said()).Length);

        async Task<JsonNode[]> Said() => [.. (await History(player, id)).Where(line => (int)line!["Type"]! == Message && (int)line["Id"]! > known).Select(line => line!)];
    }

    [Fact]
    public void Small_talk_has_all_its_sentences_in_every_language()
    {
        string file = Path.Combine(AppContext.BaseDirectory, "content", "small-talk.json");
        foreach ((_, JsonNode? languages) in JsonNode.Parse(File.ReadAllText(file))!.AsObject())
        {
            // The order counts too, as the two sequences are compared item by item.
            Assert.Equal(["en", "fr", "de", "es", "pt"], languages!.AsObject().Select(language => language.Key));
            foreach ((_, JsonNode? sentences) in languages.AsObject())
            {
                Assert.Equal(10, sentences!.AsArray().Select(sentence => (string)sentence!).Distinct().Count());
                // Each sentence has each of the three holes exactly once, in any order, as they
                // are sorted first. A sentence without a place has two holes and fails.
                Assert.All(sentences.AsArray(), static sentence => Assert.Equal(
                    ["{athlete}", "{place}", "{points}"], Regex.Matches((string)sentence!, "{.*?}").Select(hole => hole.Value).Order()));
            }
        }
    }

    /// <summary>
    /// Expects a reply that holds an array. Tests of a refusal call Backend themselves, to see the
    /// status.
    /// </summary>
    private static async Task<JsonArray> History(Player player, Guid clan) =>
        (await player.Backend("chathistory", $"history/clans/{clan}?start=50&take=50")).Json.AsArray();

    /// <summary>
    /// Fails on a frame of another type instead of skipping it, so the order of frames is checked
    /// as well. Tests that expect the connection to end, or need the key outside the payload, read
    /// the ear directly.
    /// </summary>
    private static async Task<JsonNode> Next(Ear ear, int type)
    {
        JsonNode frame = (await ear.Next())!;
        Assert.Equal(type, (int)frame["Type"]!);
        return frame["Payload"]!;
    }
}
