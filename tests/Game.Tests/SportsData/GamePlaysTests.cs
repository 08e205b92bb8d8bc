/*
 * Checks how GamePlays orders the plays of a game, and when Add returns true: for a new latest
 * play or a changed text of the latest one, but not for late, repeated or older plays.
 */
using Zarn.SportsData.Live;
using Zarn.SportsData.Plays;

namespace Zarn.Game.Tests.SportsData;

public sealed class GamePlaysTests
{
    private readonly GamePlays _plays = new();

    [Fact]
    public void Plays_are_sorted_and_only_a_new_latest_one_is_announced()
    {
        Assert.True(Add(id: 1, seq: 1));
        Assert.True(Add(id: 4, seq: 4));
        Assert.False(Add(id: 2, seq: 2));
        // Sequence numbers may be fractions: 2.5 puts play 3 between 2 and 4.
        Assert.False(Add(id: 3, seq: 2.5f));
        Assert.True(Add(id: 5, seq: 5));

        Assert.Equal([1u, 2, 3, 4, 5], _plays.All.Select(play => play.Play.PlayId));
    }

    [Fact]
    public void A_correction_takes_the_place_of_its_play()
    {
        Add(id: 1, seq: 1);
        Add(id: 2, seq: 2);

        Assert.False(Add(id: 1, seq: 1, text: "no, a pass"));
        Assert.True(Add(id: 2, seq: 2, text: "no, a fumble"));
        // The same text again is a repetition, not a correction, so nothing is announced.
        Assert.False(Add(id: 2, seq: 2, text: "no, a fumble"));

        Assert.Equal(["no, a pass", "no, a fumble"], _plays.All.Select(play => play.Play.Description));
        Assert.All(_plays.All, play => Assert.True(play.Play.IsCorrection));
    }

    [Fact]
    public void Without_a_number_the_time_decides()
    {
        Add(id: 1, seq: 0, time: 100);
        Assert.True(Add(id: 2, seq: 0, time: 100));
        Assert.False(Add(id: 3, seq: 0, time: 50));

        // Play 3 has the earliest time; plays 1 and 2 share theirs and keep the order in which
        // they came.
        Assert.Equal([3u, 1, 2], _plays.All.Select(play => play.Play.PlayId));
    }

    [Fact]
    public void A_game_ends_once()
    {
        Assert.True(Add(id: 1, seq: 1, type: KtzPlayType.EndGame));
        Assert.False(Add(id: 2, seq: 2, type: KtzPlayType.EndGame));

        // The second end replaces the first without being announced.
        Assert.Equal(2u, Assert.Single(_plays.All).Play.PlayId);
    }

    /// <summary>
    /// The second argument changes with the text, which lets a correction be told from a
    /// repetition.
    /// </summary>
    private bool Add(uint id, float seq, long time = 0, string text = "", KtzPlayType type = KtzPlayType.PlayFromScrimmage) => _plays.Add(
        new EventPlayData { Play = new() { PlayId = id, PlaySeq = seq, PlayTime = time, Description = text, PlayType = type } },
        $"{id} {text}");
}
