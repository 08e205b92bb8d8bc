/*
 * Checks the chat's list of lines without any screen or server. One test performs random actions
 * and rebuilds the list from its `Changed` events alone, to prove that they tell enough; the
 * others pin down grouping and the undoing of refused deeds. `Said` and `Deleted` make lines as
 * the league would send them, and the nested `League` numbers messages and remembers them, even
 * those that the history has not received.
 */
using Zarn.Accounts;
using Zarn.Chat;

namespace Zarn.Game.Tests.Chat;

public sealed class ChatHistoryTests
{
    /// <summary>
    /// The first is the player, whom the history gets as its own member; the other three are the
    /// people around. Fixed ids keep the runs repeatable.
    /// </summary>
    private static readonly Guid[] _members = [.. Enumerable.Range(1, 4).Select(static number => new Guid(number, 0, 0, new byte[8]))];
    private static readonly DateTime _now = new(2026, 9, 13, 18, 0, 0, DateTimeKind.Utc);

    private readonly ChatHistory _history = new(static () => _members[0]);

    /// <summary>The chat panel updates only the lines that an event names, so every visible change must raise one.</summary>
    [Fact]
    public void Every_change_of_what_is_seen_is_told()
    {
        List<string> screen = [];
        // Any kind but `Added` takes lines out and any kind but `Removed` puts lines in, so a
        // remaining kind replaces `Count` lines in place. The new lines are read from the history
        // during the event, so it must have changed before it tells.
        _history.Changed += change =>
        {
            if (change.Kind != ChatChangeKind.Added)
                screen.RemoveRange(change.Index, change.Count);
            if (change.Kind != ChatChangeKind.Removed)
                screen.InsertRange(change.Index, Enumerable.Range(change.Index, change.Count).Select(index => Describe(_history[index])));
        };
        // The seed decides every random choice, so the seed and step in a failure's message are
        // enough to replay it.
        for (int seed = 0; seed < 200; seed++)
        {
            Random dice = new(seed);
            League league = new();
            for (int step = 0; step < 100; step++)
            {
                string what = DoAnything(dice, league);
                Assert.True(screen.SequenceEqual(_history.Select(Describe)), $"Seed {seed}, step {step}, {what}");
                // Two lines that `Find` puts in the same place would make the distinct count
                // smaller than the number of lines.
                Assert.Equal(_history.Count, _history.Select(line => _history.Find(line)).Distinct().Count());
            }
            // The history and the screen live on through all seeds. `Clear` must therefore raise
            // its own event, or old lines would stay on the screen and fail the next seed's first
            // step. The mutes are lifted separately.
            _history.Clear();
            _history.Mute([]);
        }
    }

    [Fact]
    public void Messages_of_one_author_within_five_minutes_stand_together()
    {
        // Times are in milliseconds. The second comes exactly 300,000 after the first and still
        // follows it; the third comes 300,001 after the second and starts anew. The fourth has
        // another author, and the fifth follows the fourth until that is deleted.
        _history.Put(Said(1, 1), Said(2, 1, 300_000), Said(3, 1, 600_001), Said(4, 2, 600_001), Said(5, 2, 600_001));
        Assert.Equal([false, true, false, false, true], _history.Select(static line => line.Followup));

        _history.Put(Deleted(4));

        Assert.Equal([false, true, false, false, false], _history.Select(static line => line.Followup));
    }

    [Fact]
    public void Refused_reactions_and_deletions_are_undone_and_a_refused_message_stays_unsent()
    {
        _history.Put(Said(1, 1), Said(2, 0));
        // All three take effect at once, before any answer: the checks below already see the
        // reaction and the deletion.
        ChatDeed reaction = _history.React(_history[0], new ChatReactionID(3))!, deletion = _history.Delete(_history[1], static _ => false)!, message = _history.Say("Hi", _now);
        Assert.Equal([1, 0, 0], _history.Select(static line => line.Reactions.Count));
        Assert.Equal([DataType.Message, DataType.MessageDeleted, DataType.Message], _history.Select(static line => line.Type));

        // A refused message that the player has deleted meanwhile is gone.
        ChatDeed regretted = _history.Say("Oops", _now);
        Assert.NotNull(_history.Delete(_history[^1], static _ => false));
        // The deletion of \"Oops\" is not refused here, yet no deed may be left at the end.
        foreach (ChatDeed errand in (ChatDeed[])[reaction, deletion, message, regretted])
            _history.Refuse(errand.Key);
        _history.Put(Said(3, 1));

        Assert.Equal([0, 0, 0, 0], _history.Select(static line => line.Reactions.Count));
        Assert.Equal(["1", "2", "Hi", "3"], _history.Select(static line => line.Body));
        Assert.Equal(DeliveryStateType.FailedToDeliver, _history[2].DeliveryState);
        Assert.Empty(_history.Deeds);
    }

    private static ChatLine Said(int id, int member, long at = 0, Guid? key = null) =>
        new() { Type = DataType.Message, Id = id, MemberId = _members[member], Message = $"{id}", Timestamp = at, Revision = 1, Key = key };

    private static ChatLine Deleted(int id) => Said(id, 1) with { Type = DataType.MessageDeleted, Message = "", Revision = 2 };

    /// <summary>
    /// Holds what the random test compares. A visible property missing here could change without an
    /// event and no test step would notice.
    /// </summary>
    private static string Describe(ChatData line) =>
        $"{line.MessageId} {line.Key} {line.Type} {line.Body} {line.Member.Name} {line.DeliveryState} {line.Muted} {line.Followup} "
        + $"{string.Join(',', line.Reactions.Select(static one => $"{one.ReactionId}{one.Users.Count}{one.IncludesCurrentPlayer}"))} "
        + string.Join(',', line.MessageReadUsers.Select(static one => one.ProfileId));

    /// <summary>A random action of the player, another member or the league.</summary>
    private string DoAnything(Random dice, League league)
    {
        // The upper bound of `Next` is exclusive: `member` is 1 to 3 and thus not the player,
        // while `any` may equal the count, which gives no line. That also covers an empty history.
        int member = dice.Next(1, _members.Length), any = dice.Next(_history.Count + 1);
        ChatData? line = any < _history.Count ? _history[any] : null;
        switch (dice.Next(14))
        {
            case 0 or 1:
                _history.Put(league.Say(Said(0, member, dice.Next(900_000))));
                return "somebody says something";
            case 2:
                league.Say(Said(0, member, dice.Next(900_000)));
                return "somebody says something that doesn't arrive";
            case 3:
                // Up to ten lines, which may be known, missed before or none at all. The league
                // keeps no deletions, so a page can bring the first revision of a line that is
                // already deleted.
                _history.Put([.. league.Lines.Skip(dice.Next(league.Lines.Count + 1)).Take(10)]);
                return "a page comes";
            case 4:
                _history.Say("Hello", _now);
                return "the player says something";
            case 5 or 6 when _history.Deeds is [var errand, ..]:
                // A message is confirmed by its arrival under the same key, other deeds by the key
                // alone.
                if (errand.Type == DataType.Message)
                    _history.Put(league.Say(Said(0, 0, key: errand.Key)));
                else
                    _history.Confirm(errand.Key);
                return $"the league confirms {errand.Type}";
            case 7 when _history.Deeds is [.., var errand]:
                _history.Refuse(errand.Key);
                return $"the league refuses {errand.Type}";
            case 8 when line is not null:
                _history.Delete(line, _ => dice.Next(2) == 0);
                return "the player deletes something";
            case 9 when line is not null:
                _history.React(line, new ChatReactionID(dice.Next(3)));
                return "the player reacts";
            case 10:
                _history.See(_members[member], dice.Next(league.Lines.Count + 1));
                return "somebody reads";
            case 11:
                // Mutes everyone from `member` on: three people for 1, one for 3, and not the
                // player.
                _history.Mute(_members.Skip(member));
                return "somebody is muted";
            case 12:
                _history.Unmark();
                _history.Mark(dice.Next(league.Lines.Count + 1));
                return "the player looks again";
            // A line without a `MessageId` falls through to the default, as do the other guarded
            // cases when their guard fails.
            case 13 when line?.MessageId is { } id:
                _history.Forget(id - 20);
                _history.Put(Deleted((int)id));
                _history.Introduce(new Dictionary<Guid, ProfileData> { [_members[member]] = new() { ProfileId = _members[member], Name = $"{dice.Next(9)}" } });
                return "old lines go, one is deleted and somebody has a name";
            default:
                return "nothing";
        }
    }

    private sealed class League
    {
        public List<ChatLine> Lines { get; } = [];

        public ChatLine Say(ChatLine line)
        {
            // Ids run from 1 without gaps, so the id 0 that callers pass is replaced. The body
            // keeps the \"0\" that `Said` made of it.
            Lines.Add(line with { Id = Lines.Count + 1 });
            return Lines[^1];
        }
    }
}
