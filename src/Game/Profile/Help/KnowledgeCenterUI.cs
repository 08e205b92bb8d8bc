/*
 * Shows the categories as cards in a grid, under a banner for the training camp if its feature is
 * switched on. Pressing a card calls Open, which puts a KnowledgeCenterSectionUI with the topics
 * on top of this page. If the caller named a category, OnStarted takes the same path without a
 * press. The banner and its arrow run the action they were given, which here is StartTrainingCamp.
 */
using Material.Icons;
using Zarn.Online.Parameters;
using Zarn.UI.Football;
using Zarn.UI.Lessons;

namespace Zarn.Profile.Help;

/// <summary>The help: all categories, and a banner that leads to the lessons.</summary>
public sealed class KnowledgeCenterUI : Page
{
    private const float AboveCards = 24, BelowCards = 96, CardGap = 24, ContentWidth = 1000;

    /// <summary>
    /// Both are kept from the constructor because the first category can be opened only once the
    /// page has started.
    /// </summary>
    private readonly IReadOnlyList<KnowledgeCenterTopic> _topics;
    private readonly KnowledgeCenterCategory? _first;

    /// <param name="services">Starts the lessons.</param>
    /// <param name="topics">The categories with their topics.</param>
    /// <param name="first">The category to open at once, if another screen leads to it.</param>
    public KnowledgeCenterUI(ProfileServices services, IReadOnlyList<KnowledgeCenterTopic> topics, KnowledgeCenterCategory? first = null)
    {
        (_topics, _first) = (topics, first);
        // The column has a fixed width of 1000 and is centred, while the element around it in the
        // scroll view spans the full width.
        Column parts = new() { Place = Place.TopCentre(0, ContentWidth), Padding = new Insets(0, AboveCards, 0, BelowCards), Gap = CardGap };
        if (services.Switches.GetFeatureSwitch(FeatureSwitch.Ftue))
            parts.Children.Add(new TrainingCampBanner(services.StartTrainingCamp));
        // Each card gets its own topic in its press action. With two columns, four categories make
        // two rows.
        parts.Children.Add(new Grid
        {
            Columns = 2,
            Gap = CardGap,
            Children = [.. topics.Select(static topic => new KnowledgeCenterCategoryUI(topic) { Press = () => Open(topic) })],
        });
        Children =
        [
            new ScrollView { Place = Place.Fill(0, ScreenBar.BarHeight, 0, 0), Content = new Element { Place = Place.Top(), Children = [parts] } },
            new ScreenBar(Texts.Profile_KnowledgeCentre, Close),
        ];
    }

    /// <summary>Opens the first category, if there is one. This works even if the category isn't open yet.</summary>
    protected override void OnStarted()
    {
        base.OnStarted();
        // With no first category the comparison with null is false for each topic, so nothing is
        // found and the page stays as it is. The same happens if the category isn't among the
        // topics.
        if (_topics.FirstOrDefault(topic => topic.Category == _first) is not { } topic)
            return;
        GoOnFromHere();
        Open(topic);
    }

    /// <summary>
    /// Callers are plain actions and can't await, so the result of opening goes to
    /// Background.Observe.
    /// </summary>
    private static void Open(KnowledgeCenterTopic topic) => Background.Observe(Pages.Open(new KnowledgeCenterSectionUI(topic)));
}

/// <summary>The banner that leads to the lessons. Its picture is the field of the training camp.</summary>
internal sealed class TrainingCampBanner : ButtonBase
{
    private const float PictureHeight = 216, FootHeight = 136, Side = 32, TextGap = 24;

    /// <summary>
    /// The drawing takes no data from a banner, so one is made for the class and shared.
    /// </summary>
    private static readonly DrillDrawing _field = new(1, IsNumbered: false);

    public TrainingCampBanner(Action start)
    {
        Height = PictureHeight + FootHeight;
        // The arrow below gets the same action, so it makes no difference whether the player hits
        // it or the rest of the banner.
        Press = start;
        Children =
        [
            new Element
            {
                // The width of the drawing is worked out from its height, which keeps its
                // proportions: a box of 300 by 100 would become 648 by 216. The rectangular mask
                // cuts off what reaches beyond the banner's picture area.
                Place = Place.Fill(),
                Mask = Mask.Rounded(Panel.Radius),
                Children =
                [
                    new Box(Palette.Default_1) { Place = Place.Fill() },
                    new Element { Place = Place.Top(height: PictureHeight), Mask = Mask.Rectangle, Children = [new Art(_field, _field.Box.Width * PictureHeight / _field.Box.Height) { Place = Place.TopCentre(0, _field.Box.Width * PictureHeight / _field.Box.Height) }] },
                    new Row
                    {
                        Place = Place.Bottom(height: FootHeight),
                        Padding = new Insets(Side, 0),
                        Children =
                        [
                            new Column
                            {
                                // Takes the width that the arrow leaves, which keeps the arrow at
                                // the right edge.
                                Grow = 1,
                                Gap = TextGap,
                                Children = [new LocalizedText(Texts.Profile_TrainingCamp, TextStyle.Lead), new LocalizedText(Texts.Knowledge_Camp_Description, TextStyle.Small, Palette.TextDiamond3)],
                            },
                            new IconButton(MaterialIconKind.ArrowRight, IconButtonGround.Primary) { Press = start },
                        ],
                    },
                ],
            },
        ];
    }

    /// <summary>
    /// Uses the radius of the mask above, so the outline follows the visible corners.
    /// </summary>
    protected override Outline Outline => new(new Area(0, 0, Width, Height), Panel.Radius);
}
