using Zarn.Chat;
using Zarn.Game.Tests.Online;

namespace Zarn.Game.Tests.Chat;

/// <summary>A club's chat as its members have it, each with a client of their own on one league.</summary>
public sealed class ChatManagerTests
{
    [Fact]
    [Trait("Category", "Long")]
    public void Ten_members_end_with_the_same_chat_however_often_their_connections_break()
    {
        const int Messages = 10_000, MessagesPerCut = 100, MessagesPerFrame = 20;
        using OnlinePlay play = new();
        ChatMate[] mates = [.. Enumerable.Range(0, 10).Select(_ => new ChatMate(play))];
        ChatMate.Gather(mates);
        Random dice = new(1);
        List<string>[] said = [.. mates.Select(static _ => new List<string>())];
        for (int i = 0; i < Messages; i++)
        {
            int who = dice.Next(mates.Length);
            IChatManager chat = mates[who].Chat;
            said[who].Add($"{i}");
            chat.SendMessage($"{i}");
            ChatData any = chat.History[dice.Next(chat.History.Count)];
            if (dice.Next(20) == 0)
                chat.ToggleReaction(any, new ChatReactionID(dice.Next(3)));
            if (dice.Next(MessagesPerCut) == 0)
                mates[dice.Next(mates.Length)].Cable.Cut();
            if (i % MessagesPerFrame == 0)
                play.Step();
        }

        foreach (ChatMate mate in mates)
            mate.Await(chat => chat.History.Count(static line => line is { Type: DataType.Message, MessageId: not null }) == Messages);

        Assert.All(mates, (mate, who) => Assert.Equal(said[who], mate.Chat.History.Where(static line => line.Owner).Select(static line => line.Body)));
        string[] lines = Read(mates[0]);
        Assert.All(mates, mate => play.Until(() => Read(mate).SequenceEqual(lines)));

        static string[] Read(ChatMate mate) =>
        [
            .. mate.Chat.History.Select(static line => $"{line.MessageId} {line.Type} {line.Member.ProfileId} {line.Body} "
                + string.Join(' ', line.Reactions.Select(static one => $"{one.ReactionId} {string.Join(',', one.Users.Select(static user => user.ProfileId).Order())}").Order())),
        ];
    }

    [Fact]
    public void What_is_typed_without_a_connection_arrives_once_each()
    {
        using OnlinePlay play = new();
        using ChatMate anna = new(play), ben = new(play);
        ChatMate.Gather(anna, ben);
        anna.Cable.Pull();
        anna.Await(static chat => chat.State.Value == ChatConnectionState.Connecting);

        anna.Chat.SendMessage(" Again? ");
        anna.Chat.SendMessage("Again?");
        anna.Chat.SendMessage("  ");
        ben.Chat.SendMessage("Meanwhile");
        ben.Await(static chat => chat.History[^1].DeliveryState == DeliveryStateType.Delivered);
        Assert.All(anna.Chat.History.TakeLast(2), static line => Assert.Equal(DeliveryStateType.Sending, line.DeliveryState));
        play.Pass(TimeSpan.FromSeconds(31));
        Assert.All(anna.Chat.History.TakeLast(2), static line => Assert.Equal(DeliveryStateType.FailedToDeliver, line.DeliveryState));

        anna.Cable.Plug();
        ben.Await(chat => ben.Texts.Count() == 3);
        anna.Await(chat => anna.Texts.Count() == 3);

        Assert.Equal(["Meanwhile", "Again?", "Again?"], ben.Texts);
        Assert.Equal(ben.Texts, anna.Texts);
        Assert.Equal([DeliveryStateType.Complete, DeliveryStateType.Delivered], anna.Chat.History.TakeLast(2).Select(static line => line.DeliveryState));
    }
}
