/*
 * Lays out a category of the help as a scrolling page: first its description, then a folding row
 * for each topic, in the order given. A row receives a function instead of finished content, so
 * Explain builds the text and picture of a topic when the row asks for them.
 */
namespace Zarn.Profile.Help;

/// <summary>The page with the topics of a category. Only one at a time is unfolded.</summary>
internal sealed class KnowledgeCenterSectionUI : Page
{
    private const float PictureHeight = 360, AboveText = 24, TextGap = 64, BelowBody = 56, Foot = 96, TopicWidth = 1000;

    private static readonly TextStyle _text = TextStyle.Body with { Size = 34, LineSpacing = 1.5f };

    public KnowledgeCenterSectionUI(KnowledgeCenterTopic topic)
    {
        // The description is put among the folding rows so that it scrolls away with them.
        FoldingRows rows = new() { Padding = new Insets(0, AboveText, 0, Foot) };
        rows.Children.Add(new Column
        {
            Padding = new Insets(ListRow.SideMargin, 0, ListRow.SideMargin, TextGap),
            Children = [new LocalizedText(topic.Description, _text, Palette.TextDiamond2) { MaxLines = Label.AnyNumber }],
        });
        foreach (KnowledgeCenterSection section in topic.SubSections)
            rows.Children.Add(new FoldingRow(section.Title, default, () => Explain(section)));
        // The scroll view begins below the bar, so the bar doesn't cover the first lines.
        Children =
        [
            new ScrollView { Place = Place.Fill(0, ScreenBar.BarHeight, 0, 0), Content = rows },
            new ScreenBar(topic.Title, Close),
        ];
    }

    private static Column Explain(KnowledgeCenterSection section)
    {
        Column body = new() { Padding = new Insets(ListRow.SideMargin, 0, ListRow.SideMargin, BelowBody), Gap = TextGap };
        // A topic without a picture consists of its text alone, with no empty frame above it.
        if (section.MakePicture is { } make)
        {
            // The frame has a fixed height of 360 and a mask, so whatever a picture draws beyond
            // it is cut off.
            body.Children.Add(new Element
            {
                Height = PictureHeight,
                Mask = Mask.Rounded(Panel.Radius),
                Children = [new LitGround(), new NightLook { Place = Place.FillCentre(TopicWidth), Children = [make()] }],
            });
        }
        body.Children.Add(new LocalizedText(section.Description, _text, Palette.TextDiamond2) { MaxLines = Label.AnyNumber });
        return body;
    }
}
