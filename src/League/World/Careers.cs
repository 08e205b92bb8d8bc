/*
 * Line joins the town with one sentence, drawn either from the list for the athlete's position or
 * from the one that suits anybody. The caller owns the random source, so a source with the same
 * seed and history gives the same line as long as the lists keep their order and length.
 */
namespace Zarn.League.World;

/// <summary>Sentences for athletes' careers: how they came into the league, or what they are known for.</summary>
internal static class Careers
{
    private static readonly string[] _anybody =
    [
        "Undrafted, and a starter within a year.",
        "Played baseball until he was seventeen.",
        "The third of four brothers who all played the game.",
        "Studied marine biology and still volunteers at the aquarium.",
        "Drafted in the second round after two seasons as team captain.",
        "Drafted in the last round, which he mentions often.",
        "First on the practice field every morning.",
        "Came back from a knee injury stronger than before.",
        "Learned the game from his grandmother, a high school coach.",
        "Won two state championships in high school.",
        "Spent his first two seasons on special teams.",
        "Runs a free summer camp in his home town.",
        "Worked nights in a bakery to pay for college.",
        "Traded twice, missed by both clubs.",
        "A state finalist in the 400 metres.",
        "Wrestled in college before football won.",
        "Plays the trombone, badly by his own account.",
        "Drafted in the first round, the first ever from his school.",
        "Signed from the practice squad in the middle of a season and never gave the job back.",
        "Changed position in college and found his place.",
    ];

    /// <summary>
    /// Needs a sentence for each position that IsDefence denies, since Line looks the position up
    /// without a fallback and would throw a KeyNotFoundException.
    /// </summary>
    private static readonly Dictionary<Position, string[]> _craft = new()
    {
        [Position.QB] =
        [
            "Known for the deep ball and for staying calm.", "Reads a defense like the morning paper.",
            "Led six comebacks in his first full season.", "Threw left-handed until he broke the arm at twelve.",
        ],
        [Position.RB] =
        [
            "Hard to bring down with one man.", "Once ran for 214 yards in the snow.",
            "Catches the ball as well as he carries it.", "Small, patient, and gone.",
        ],
        [Position.WR] =
        [
            "Runs his routes to the inch.", "Has hands like a pair of nets.",
            "Caught a pass in 40 college games in a row.", "Lives for the corner of the end zone.",
        ],
        [Position.TE] =
        [
            "A basketball forward until his last year of school.", "Blocks like a tackle, catches like a receiver.",
            "The man to look for on third down.",
        ],
        [Position.K] =
        [
            "Came from soccer and was kicking field goals a month later.", "Has hit from 58 yards, twice in one afternoon.",
            "Kicks barefoot in practice.",
        ],
        [Position.P] = ["Can drop a punt on a dinner plate.", "Grew up on Australian rules and kicks with either foot."],
        [Position.KR] = ["Has never signaled for a fair catch he didn’t regret."],
        [Position.PR] = ["Makes the first man miss, always."],
    };

    /// <summary>
    /// Shared by all positions that IsDefence accepts, so these sentences must fit every one of
    /// them.
    /// </summary>
    private static readonly string[] _defence =
    [
        "Hits clean and hits hard.", "Studies film until the lights go out.", "Chased down a sprinter on live television.",
        "Has a nose for the loose ball.", "Calls out plays before the snap.",
    ];

    /// <summary>
    /// Takes two numbers from the random source on each call, even when the list has a single
    /// sentence, so whatever the caller draws next doesn't depend on the position.
    /// </summary>
    public static string Line(Position position, string town, Random random)
    {
        string[] craft = position.IsDefence() ? _defence : _craft[position];
        // Next(3) gives 0, 1 or 2, so one line in three is about the position. For a kicker, each
        // of his three sentences comes up once in 9 lines, and each of the twenty general ones
        // once in 30.
        string[] sentences = random.Next(3) == 0 ? craft : _anybody;
        return $"From {town}. {sentences[random.Next(sentences.Length)]}";
    }
}
