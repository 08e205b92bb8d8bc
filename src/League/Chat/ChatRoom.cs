/*
 * Keeps the open chat connections of the clubs in memory and relays what members send. Welcome
 * admits a member, sends him the state and registers his conversation in _there; Hear then takes
 * each frame through the allowance and a database write to CarryOut, which stores the change and
 * has the echo told to the whole club. Frames that come from a write are queued with WhenDone
 * instead of being sent in the middle of it. Handlers set in the constructor tell of further
 * deletions and end the conversations of members who leave or lose the right to read.
 */
using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using System.Text.Json;
using Zarn.League.Clans;
using Zarn.League.Conduct;
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Chat;

/// <summary>Connects the members who are chatting, and carries out what they send.</summary>
internal sealed class ChatRoom
{
    private const int LongestMessage = 500, MostReactions = 80;

    /// <summary>Frames that aren't messages have an allowance of their own, and count a tenth of a message.</summary>
    private const double OtherFrames = 0.1;

    /// <summary>
    /// Used as a set; the bool means nothing. With the conversation in the key, a member with two
    /// connections has two entries and gets frames on both.
    /// </summary>
    private readonly ConcurrentDictionary<(Guid Clan, Guid Member, Conversation Conversation), bool> _there = new();
    private readonly Database _database;
    private readonly ChatBook _book;
    private readonly SanctionBook _sanctions;
    private readonly Repetitions _repetitions;
    private readonly FileGrowth _growth;
    private readonly LeagueClock _clock;
    private readonly Allowance _messages;

    public ChatRoom(
        Database database, ChatBook book, SanctionBook sanctions, Repetitions repetitions, FileGrowth growth, LeagueClock clock, LeagueOptions options)
    {
        (_database, _book, _sanctions, _repetitions, _growth, _clock) = (database, book, sanctions, repetitions, growth, clock);
        // Ten seconds' worth of messages, and the time for one: at 2 a second that is 20 and 500
        // milliseconds.
        _messages = new Allowance(options.ChatMessagesPerSecond * 10, TimeSpan.FromSeconds(1) / options.ChatMessagesPerSecond);
        book.Gone += (clan, member) => End(one => one.Clan == clan && one.Member == member);
        book.Deleted += (clan, member, id) => Tell(clan, Frame(FrameType.Deleted, member, new { MessageId = id }));
        // Ends the member's conversations in every club, but only if reading is taken away. Losing
        // Write alone keeps them open, and Do refuses the messages.
        sanctions.Imposed += (member, sanction) => End(one => one.Member == member && sanction.Privileges.Contains(Privileges.ReadChat));
    }

    /// <summary>Refuses players who aren't members, and those who may not read chats.</summary>
    public void Admit(Db db, Guid member, Guid clan)
    {
        ClanBook.Admit(db, member, clan);
        _sanctions.Demand(db, member, Privileges.ReadChat);
    }

    /// <summary>Lets a rival say something. He has then read everything up to it.</summary>
    public void Say(Db db, Guid clan, Guid member, string message)
    {
        Tell(db, clan, Frame(FrameType.Message, member, Note(db, clan, member, message)));
        // Note has run by now, so Newest already includes the rival's own line.
        Tell(db, clan, Frame(FrameType.Seen, member, ChatBook.See(db, clan, member, ChatBook.Newest(db, clan))));
    }

    /// <summary>Connects a member to the chat until one of the two sides hangs up.</summary>
    public async Task Welcome(Call call, Guid clan, Conversation conversation)
    {
        Guid member = call.ProfileId;
        // Inside a write, so that no message comes between reading the state and joining the room.
        await _database.Write(db =>
        {
            Admit(db, member, clan);
            object state = new { MessagesCount = ChatBook.Newest(db, clan), MessageViewData = ChatBook.Seen(db, clan) };
            db.WhenDone(() =>
            {
                // The state goes out before the conversation joins _there, so no frame told to the
                // club can overtake it.
                conversation.Send(Frame(FrameType.Init, member, state));
                _there.TryAdd((clan, member, conversation), true);
            });
        }, call.Gone);
        try
        {
            await conversation.Talk(frame => Hear(call, clan, conversation, frame), _ => DateTime.MaxValue, call.Gone);
        }
        finally
        {
            _there.TryRemove((clan, member, conversation), out _);
        }
    }

    /// <returns>Whether the connection goes on.</returns>
    private async ValueTask<bool> Hear(Call call, Guid clan, Conversation speaker, ReadOnlyMemory<byte> bytes)
    {
        Guid member = call.ProfileId;
        // Declared outside the try so that a refusal can name the frame it answers. It stays null
        // if the frame can't be read.
        Guid? key = null;
        try
        {
            Said frame = Json.Read<Said>(bytes.Span);
            key = frame.Key;
            if (frame.Type == FrameType.Heartbeat)
                return true;
            // A member who sends too fast is read more slowly, so that no message is lost.
            bool speaks = frame.Type == FrameType.Message;
            // The allowance goes by member and not by conversation, so a second connection brings
            // no extra messages. When Wait returns false, the conversation ends without an answer.
            if (!await _messages.Wait($"{member} {speaks}", speaks ? 1 : OtherFrames, call.Gone))
                return false;
            // Not cancelled by call.Gone: once a frame has passed the allowance, it is carried out
            // even if its sender hangs up.
            await _database.Write(db => _growth.Count(db, call.From, () =>
            {
                CarryOut(db, clan, member, speaker, frame);
                return true;
            }), CancellationToken.None);
        }
        catch (Refusal refusal)
        {
            // A refusal goes only to the speaker, and the conversation continues. Other exceptions
            // leave Hear.
            speaker.Send(Frame(FrameType.Error, member, refusal.Message, key));
        }
        return true;
    }

    /// <summary>
    /// Carries out a frame, once for each key. A repeated frame changes nothing, and only its sender gets the first answer again.
    /// </summary>
    private void CarryOut(Db db, Guid clan, Guid member, Conversation speaker, Said frame)
    {
        // Checked again for each frame, because membership or the right to read may have been lost
        // since Welcome.
        Admit(db, member, clan);
        if (frame.Type == FrameType.Seen)
        {
            Tell(db, clan, Frame(FrameType.Seen, member, ChatBook.See(db, clan, member, Whole(frame.Payload))));
            return;
        }
        if (frame.Payload is not { } payload)
            throw Refusal.Unreadable("The payload is missing");
        string key = $"chat:{frame.Key}";
        // The mark binds the key to the club, the type and the payload as it was sent. Without a
        // key the text above is just "chat:", so both uses test frame.Key first.
        byte[] mark = Repetitions.Mark($"{clan} {frame.Type}", JsonMarshal.GetRawUtf8Value(payload));
        if (frame.Key is not null && _repetitions.Find(db, member, key, mark) is { } first)
        {
            db.WhenDone(() => speaker.Send(first.Body));
            return;
        }
        // If Do refuses, nothing is kept or told. Otherwise the same bytes are kept and told, so a
        // repeat is answered with the first message's id and timestamp.
        byte[] echo = Frame(frame.Type, member, Do(db, clan, member, frame, Json.Read<Words>(JsonMarshal.GetRawUtf8Value(payload))), frame.Key);
        if (frame.Key is not null)
            _repetitions.Keep(db, member, key, mark, new Answer(200, echo));
        Tell(db, clan, echo);
    }

    /// <returns>What all members are told about it.</returns>
    private object Do(Db db, Guid clan, Guid member, Said frame, Words words)
    {
        if (frame.Type == FrameType.Message)
        {
            // Needed only for new messages: a member without it can still delete his own and
            // react.
            _sanctions.Demand(db, member, Privileges.Write);
            if (words.Message.Length is < 1 or > LongestMessage)
                throw Refusal.Unreadable($"A message has 1 to {LongestMessage} characters");
            return Note(db, clan, member, words.Message, frame.Key);
        }
        // The pattern wants exactly one entry, and a real message: lines about joining or leaving,
        // and deleted ones, are refused here, before the frame's type is looked at.
        ChatEntry entry = ChatBook.Read(db, clan, words.MessageId, 1) is [{ IsMessage: true } found] ? found : throw Refusal.Unreadable("There is no such message");
        switch (frame.Type)
        {
            case FrameType.Deleted:
                if (entry.MemberId != member)
                    throw Refusal.Unreadable("Somebody else's message");
                ChatBook.Delete(db, clan, entry.Id);
                return new { words.MessageId };
            case FrameType.Reaction:
                // Allows 0 to 79. A payload without a reaction gets -1 from Words and is refused.
                if (words.Reaction is < 0 or >= MostReactions)
                    throw Refusal.Unreadable("There is no such reaction");
                ChatBook.React(db, clan, entry, member, words.Reaction);
                return new { words.MessageId, words.Reaction };
            default:
                throw Refusal.Unreadable("Nobody knows what that means");
        }
    }

    private object Note(Db db, Guid clan, Guid member, string message, Guid? key = null) =>
        new { Id = _book.Note(db, clan, member, ChatEntryType.Message, message, key), Message = message, Type = ChatEntryType.Message };

    private void End(Predicate<(Guid Clan, Guid Member, Conversation Conversation)> which)
    {
        // Keys is a snapshot, so entries may vanish during the loop. They are removed by Welcome
        // when Talk returns, not here.
        foreach (var one in _there.Keys.Where(one => which(one)))
            one.Conversation.End();
    }

    private void Tell(Db db, Guid clan, byte[] frame) => db.WhenDone(() => Tell(clan, frame));

    private void Tell(Guid clan, byte[] frame)
    {
        foreach (var one in _there.Keys.Where(one => one.Clan == clan))
            one.Conversation.Send(frame);
    }

    private byte[] Frame(FrameType type, Guid member, object payload, Guid? key = null) =>
        Json.Write(new { Type = type, Timestamp = ChatBook.Unix(_clock.RealNow), MemberId = member, Payload = payload, Key = key });

    /// <summary>
    /// Refuses a missing payload, text, fractions such as 3.5 and numbers beyond an int.
    /// </summary>
    private static int Whole(JsonElement? payload) =>
        payload is { ValueKind: JsonValueKind.Number } number && number.TryGetInt32(out int whole) ? whole : throw Refusal.Unreadable("The payload is not a number");

    private sealed record Said(FrameType Type, JsonElement? Payload = null, Guid? Key = null);

    private sealed record Words(string Message = "", int MessageId = 0, int Reaction = -1);

    private enum FrameType
    {
        Heartbeat = 0,
        Message = 1,
        Init = 2,
        Error = 3,
        Deleted = 8,
        Seen = 12,
        Reaction = 13,
    }
}
