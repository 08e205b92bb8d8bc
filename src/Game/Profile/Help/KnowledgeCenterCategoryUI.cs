/*
 * Draws a help category as a card that can be pressed, with the picture above and the title below.
 * The constructor derives from AvailableWeek whether the card reacts, how dim its picture is and
 * whether a week is shown. OnStateChanged then colours the title to match the state. The page that
 * makes the card sets what a press does.
 */
using System.Numerics;
using Zarn.Engine.Input;

namespace Zarn.Profile.Help;

/// <summary>The card of a category. One that isn't open yet is grey, and shows when it will be.</summary>
internal sealed class KnowledgeCenterCategoryUI : ButtonBase
{
    private const float CardHeight = 612, PictureHeight = 500, Side = 32, TitleAboveFoot = 48, TextGap = 20, Closed = 0.35f;

    private readonly LocalizedText _title;

    public KnowledgeCenterCategoryUI(KnowledgeCenterTopic topic)
    {
        Element picture = topic.MakePicture();
        _title = new LocalizedText(topic.Title, TextStyle.Lead) { MaxLines = 2 };
        Column texts = new() { Place = Place.Bottom(TitleAboveFoot, margin: Side), Gap = TextGap, Children = [_title] };
        if (topic.AvailableWeek is { } week)
        {
            texts.Children.Add(new LocalizedText(TextData.Markup("([WEEK])").With("[WEEK]", Texts.EventView_Week(week)), TextStyle.Small, Palette.TextDiamond3));
            picture.Opacity = Closed;
        }
        // OnStateChanged uses _title, so the title has to exist before anything here can change
        // the state.
        Interactable = topic.AvailableWeek is null;
        Children =
        [
            new Element
            {
                // The fade covers the lower half of the lit ground, from 250 to 500, and the box
                // continues its colour below. The picture follows both, so it isn't covered by the
                // fade.
                Place = Place.Fill(),
                Mask = Mask.Rounded(Panel.Radius),
                Children =
                [
                    new LitGround { Place = Place.Top(height: PictureHeight), Opacity = topic.AvailableWeek is null ? 1 : Closed },
                    new Fade(Palette.Default_1) { Upwards = true, Place = Place.Top(PictureHeight / 2, PictureHeight / 2) },
                    new Box(Palette.Default_1) { Place = Place.Fill(0, PictureHeight, 0, 0) },
                    new NightLook { Place = Place.Top(height: PictureHeight), Children = [picture] },
                    texts,
                ],
            },
        ];
    }

    protected override Outline Outline => new(new Area(0, 0, Width, Height), Panel.Radius);

    /// <summary>
    /// The height is the same for any width or title, which keeps neighbouring cards equal.
    /// </summary>
    protected override Vector2 MeasureContent(float width) => new(width, CardHeight);

    protected override void OnStateChanged()
    {
        _title.Color = State == ControlState.Disabled ? Palette.TextDiamond5 : Palette.TextDiamond1;
        base.OnStateChanged();
    }
}
