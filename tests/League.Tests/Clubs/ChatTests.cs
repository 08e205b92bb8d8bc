/*
 * One test follows a club's chat through its whole life: opening, talking, marking as seen,
 * reacting, refusing, deleting and removing a member. Two members listen, each with an Ear of
 * their own, and read frame by frame what the server sends. The order matters throughout, as
 * message ids, revisions and history build on the steps before, and a frame left unread would turn
 * up at the next check.
 */
using System.Text.Json.Nodes;
using Zarn.League.Tests.Events;

namespace Zarn.League.Tests.Clubs;

public sealed class ChatTests
{
    private const int Message = 1, Init = 2, Error = 3, Deleted = 8, Seen = 12, Reaction = 13;

    [Fact]
    public async Task Members_talk_and_everything_happens_once()
    {
        await using TestLeague league = await TestLeague.Start();
        Player captain = await league.SignIn(), friend = await league.SignIn(), stranger = await league.SignIn();
        Guid club = await captain.Found("Chat Crew");
        await friend.Ask(club);
        // A stranger to the club is refused while the socket is being opened, not by a frame
        // afterwards.
        await Assert.ThrowsAsync<System.Net.WebSockets.WebSocketException>(() => Ear.OpenChat(league, stranger, club));
        await using Ear one = await Ear.OpenChat(league, captain, club), other = await Ear.OpenChat(league, friend, club);
        // The friend's coming has taken the first number.
        Assert.Equal(1, (int)(await Next(one, Init))["MessagesCount"]!);
        await Next(other, Init);

        var key = Guid.NewGuid();
        object hello = new { Type = Message, Key = key, Payload = new { Message = "  Hello & <b>good luck</b>  " } };
        await one.Say(hello);
        JsonNode heard = (await other.Next())!;
        // The id is 2 because the friend's coming was number 1. Spaces and markup come back
        // unchanged, and so does the key that the sender chose.
        Assert.Equal((2, "  Hello & <b>good luck</b>  ", key), ((int)heard["Payload"]!["Id"]!, (string)heard["Payload"]!["Message"]!, (Guid)heard["Key"]!));
        Assert.Equal(heard.ToJsonString(), (await one.Next())!.ToJsonString());
        // Its echo got lost, or so the client thinks.
        await one.Say(hello);
        // The same key brings the same frame with the same id, not a new message. The other member
        // hears nothing of it: his next frame below has to be Seen.
        Assert.Equal(heard.ToJsonString(), (await one.Next())!.ToJsonString());

        // 57 is beyond the last message, so the server announces 2, the highest id there is.
        await other.Say(new { Type = Seen, Payload = 57 });
        Assert.Equal(2, (int)await Next(one, Seen));
        await Next(other, Seen);
        // The second 3 changes nothing but is still announced to both.
        foreach (int reaction in new[] { 3, 3, 5 })
        {
            await other.Say(new { Type = Reaction, Payload = new { MessageId = 2, Reaction = reaction } });
            Assert.Equal(reaction, (int)(await Next(one, Reaction))["Reaction"]!);
            await Next(other, Reaction);
        }
        // Nobody deletes what others say; the refusal is for him alone.
        await other.Say(new { Type = Deleted, Key = key, Payload = new { MessageId = 2 } });
        JsonNode refused = (await other.Next())!;
        Assert.Equal((Error, key), ((int)refused["Type"]!, (Guid)refused["Key"]!));
        // One message is too long with 501 characters; the other holds half of a surrogate pair,
        // written as an escape in raw JSON. Each gets an Error frame.
        foreach (object wrong in new object[] { new { Type = Message, Payload = new { Message = new string('x', 501) } }, """{"Type":1,"Payload":{"Message":"half a letter \ud800"}}""" })
        {
            await other.Say(wrong);
            await Next(other, Error);
        }

        JsonArray history = await History(friend, club);
        Assert.Equal([(11, 1), (1, 2)], history.Select(entry => ((int)entry!["Type"]!, (int)entry["Id"]!)));
        // Only the friend's last reaction, 5, is kept under his profile id. The revision is 4
        // after the message and three reactions.
        Assert.Equal((5, 4, key), ((int)history[1]!["Reactions"]![$"{friend.ProfileId}"]!, (int)history[1]!["Revision"]!, (Guid)history[1]!["Key"]!));
        await one.Say(new { Type = Deleted, Payload = new { MessageId = 2 } });
        await Next(other, Deleted);
        // A deleted message keeps its place in the history but loses its text.
        Assert.Equal("", (string)(await History(friend, club))[1]!["Message"]!);

        await captain.Remove(club, friend);
        // Null means that no more frames come: removal from the club ends the open chat as well.
        Assert.Null(await other.Next());
        Assert.Equal(403, (await friend.Backend("chathistory", $"history/clans/{club}?start=9&take=9")).Status);
        Assert.Equal([11, 8, 10], (await History(captain, club)).Select(entry => (int)entry!["Type"]!));
    }

    private static async Task<JsonArray> History(Player player, Guid club) =>
        (await player.Backend("chathistory", $"history/clans/{club}?start=50&take=50")).Json.AsArray();

    /// <summary>
    /// Reads exactly one frame and insists on its type, without skipping others. Every frame sent
    /// to an ear must therefore be read before a later one can be checked.
    /// </summary>
    private static async Task<JsonNode> Next(Ear ear, int type)
    {
        JsonNode frame = (await ear.Next())!;
        Assert.Equal(type, (int)frame["Type"]!);
        return frame["Payload"]!;
    }
}
