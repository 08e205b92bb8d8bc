/*
 * Builds one gallery picture with a row of coach dials in different states and a drive strip below
 * them. Each dial gets its state through the same Show call that a live one would, so the pictures
 * follow the real control.
 */
using Zarn.Gallery;

using static Zarn.UI.KitPictures;

namespace Zarn.UI.Football;

/// <summary>Pictures of the coach booster in each state: ready, called, running, used up, and without a game.</summary>
internal sealed class CoachDialPictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("coach-dials", Dials) { Size = new(1080, 320), AlsoLight = true },
    ];

    private static Column Dials() => new()
    {
        Place = Place.Fill(40),
        Gap = 48,
        Children =
        [
            new Row
            {
                // The fifth dial leaves Left at 0, so it reads "0/2" with both arcs unlit. The
                // fourth has a bonus, which replaces whistle and arcs with the bonus and the time
                // left.
                Gap = 16,
                Children =
                [
                    Dial(new CoachStanding { Left = 2, Total = 2 }),
                    Dial(new CoachStanding { Left = 1, Total = 3 }),
                    Dial(new CoachStanding { Left = 2, Total = 3, IsAsked = true }),
                    Dial(new CoachStanding { Left = 1, Total = 2, Bonus = Texts.Modifier_Bonus(15), TimeLeft = Word("8:12") }),
                    Dial(new CoachStanding { Total = 2 }),
                    Dial(new CoachStanding { Left = 2, Total = 3 }, isInGame: false),
                ],
            },
            Strip(0.86f),
        ],
    };

    private static CoachDial Dial(CoachStanding standing, bool isInGame = true)
    {
        CoachDial dial = new() { Press = static () => { }, Interactable = isInGame };
        dial.Show(standing);
        return dial;
    }

    private static DriveStrip Strip(float ball)
    {
        DriveStrip strip = new() { Place = Place.At(0, 0, 472, 24) };
        // The strip isn't in the tree yet, so Show sets the ball at once instead of moving it
        // there: 0.86 of 416 units of grass, about x = 358.
        strip.Show(ball, new Kit(TeamExamples.Lightkeepers));
        return strip;
    }
}
