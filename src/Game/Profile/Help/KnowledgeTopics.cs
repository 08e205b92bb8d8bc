/*
 * Lists the categories of the help and their topics in the order in which they are shown. Make
 * builds a new list on each call; it passes the pictures as functions, so none is made before a
 * card or an unfolded topic needs it. Most of the content is fixed, but ExplainCoach works out one
 * topic from the coach settings and leaves it out if they hold no usable values. CoachPicture
 * draws that topic's picture from the same numbers, so text and picture agree.
 */
using Material.Icons;
using Zarn.Events.Configuration;
using Zarn.UI.Football;
using Zarn.UI.Goods;

namespace Zarn.Profile.Help;

/// <summary>The content of the help.</summary>
internal static class KnowledgeTopics
{
    /// <summary>
    /// The duration of the coach booster is divided by this, as the texts speak of minutes.
    /// </summary>
    private const int SecondsInMinute = 60;

    /// <param name="coach">The settings of the coach booster. Without known values its topic is left out.</param>
    public static IReadOnlyList<KnowledgeCenterTopic> Make(CoachBoosterConfig coach) =>
    [
        new(KnowledgeCenterCategory.CardCollection, Texts.Knowledge_CardCollection, Texts.Knowledge_CardCollection_Description, HelpPictures.Fan,
            new(Texts.Knowledge_Rarities, Texts.Knowledge_Rarities_Description, static () => HelpPictures.Cards(HelpCards.Holloway, HelpCards.Okonkwo, HelpCards.Thorne, HelpCards.Quintero)),
            new(Texts.Knowledge_Levels, Texts.Knowledge_Levels_Description,
                static () => HelpPictures.Change(MaterialIconKind.ArrowRight, HelpPictures.ACard(HelpCards.Okonkwo), HelpPictures.ACard(HelpCards.Okonkwo with { Level = 2 }))),
            new(Texts.Knowledge_Recycling, Texts.Knowledge_Recycling_Description,
                static () => HelpPictures.Change(MaterialIconKind.Recycle, HelpPictures.ACard(HelpCards.Holloway), HelpPictures.Goods(Good.Dust, Good.Coins))),
            new(Texts.Knowledge_Slots, Texts.Knowledge_Slots_Description, static () => HelpPictures.Goods(Good.CardSlots))),
        new(KnowledgeCenterCategory.LivePlay, Texts.Knowledge_LivePlay, Texts.Knowledge_LivePlay_Description, HelpPictures.Field,
        [
            new(Texts.Knowledge_Downs, Texts.Knowledge_Downs_Description(PlayByPlayLocalizationHelper.GetNextDownAndYards(2, 10)), HelpPictures.Field),
            new(Texts.Knowledge_Points, Texts.Knowledge_Points_Description, HelpPictures.Field),
            new(Texts.Knowledge_Modifiers, Texts.Knowledge_Modifiers_Description, static () => HelpPictures.Goods(Good.Adrenaline)),
            .. ExplainCoach(coach),
            new(Texts.Knowledge_Swaps, Texts.Knowledge_Swaps_Description,
                static () => HelpPictures.Change(MaterialIconKind.SwapHorizontal, HelpPictures.ACard(HelpCards.Quintero), HelpPictures.ACard(HelpCards.Thorne))),
            new(Texts.Knowledge_Targets, Texts.Knowledge_Targets_Description, HelpPictures.Medals),
            new(Texts.Knowledge_CrunchTime, Texts.Knowledge_CrunchTime_Description),
            new(Texts.Knowledge_GameOver, Texts.Knowledge_GameOver_Description),
        ]),
        new(KnowledgeCenterCategory.RegisterToEvents, Texts.Knowledge_Events, Texts.Knowledge_Events_Description, HelpPictures.Lineup,
            new(Texts.Knowledge_Difficulties, Texts.Knowledge_Difficulties_Description, HelpPictures.Difficulties),
            new(Texts.Knowledge_SalaryCap, Texts.Knowledge_SalaryCap_Description),
            new(Texts.Knowledge_FreeAgents, Texts.Knowledge_FreeAgents_Description, static () => HelpPictures.Cards(HelpCards.Marchetti)),
            new(Texts.Knowledge_Bench, Texts.Knowledge_Bench_Description)),
        new(KnowledgeCenterCategory.JoinAClan, Texts.Knowledge_Clubs, Texts.Knowledge_Clubs_Description, HelpPictures.Crowd,
            new(Texts.Knowledge_ClubChest, Texts.Knowledge_ClubChest_Description),
            new(Texts.Knowledge_Captain, Texts.Knowledge_Captain_Description, HelpPictures.Pennants),
            new(Texts.Knowledge_ClubCode, Texts.Knowledge_ClubCode_Description)),
    ];

    /// <summary>
    /// Yields one topic or none. The list in Make spreads the result, so a missing topic leaves no
    /// gap between the modifiers and the swaps.
    /// </summary>
    private static IEnumerable<KnowledgeCenterSection> ExplainCoach(CoachBoosterConfig coach)
    {
        // The division drops the remainder: 150 seconds become 2 minutes, and anything under 60
        // becomes 0. The topic appears only if both numbers are above zero, so such a short
        // duration hides it too.
        int minutes = coach.Duration / SecondsInMinute, percent = coach.GetValueInt();
        if (minutes > 0 && percent > 0)
            yield return new(Texts.Knowledge_CoachBooster, Texts.Knowledge_CoachBooster_Description(minutes, percent), () => new CoachPicture(minutes, percent, coach.NumberOfActivation));
    }
}

/// <summary>A picture of the coach booster: its effect, how often it can be used, and how long it lasts.</summary>
internal sealed class CoachPicture : Element
{
    /// <summary>
    /// Side is the margin of both figures, which keeps the picture symmetrical around the dial.
    /// </summary>
    private const float Side = 48, DialScale = 1.9f;

    /// <summary>
    /// The caller passes whole minutes and a percentage that are above zero; "times" is the number
    /// of activations from the settings.
    /// </summary>
    public CoachPicture(int minutes, int percent, int times)
    {
        // The place uses the dial's own size, and the scale then enlarges it to 1.9 times that
        // size.
        CoachDial dial = new() { Place = Place.Centre(CoachDial.Side, CoachDial.Side), Scale = new(DialScale) };
        // Left and total are the same number, so the dial stands as it does before the first use:
        // with 3 activations, 3 of 3 are left.
        dial.Show(new CoachStanding { Left = times, Total = times });
        Place = Place.Fill();
        // The dial stands in the centre with the bonus at its left and the duration at its right.
        // The right figure is aligned to its end, so its text finishes at the margin just as the
        // left one begins there.
        Children =
        [
            new Figure(Texts.Modifier_Bonus(percent), Texts.Points_Unit, TextStyle.Score) { Place = Place.Left(Side) },
            dial,
            new Figure(Texts.Modifier_Duration(minutes), Texts.Knowledge_CoachBooster_ForAll, TextStyle.Score, Align.End) { Place = Place.Right(Side) },
        ];
    }
}
