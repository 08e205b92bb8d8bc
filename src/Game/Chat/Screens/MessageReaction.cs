/*
 * Builds a chip from one reaction's data: the emoji and the count side by side, in colours that
 * depend on whether the player is among those who chose it. All of it is read once in the
 * constructor, so a changed count needs a new chip. The width follows the content, while the drawn
 * height is fixed.
 */
using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Zarn.UI.Behaviours;

namespace Zarn.Chat.Screens;

/// <summary>A face below a message, with how many members have chosen it. Holding it down shows who they are.</summary>
internal sealed class MessageReaction : ButtonBase
{
    private const float ChipHeight = 56, Side = 20, Radius = 16;

    private readonly Row _content;
    private readonly bool _isOwn;

    public MessageReaction(ChatReactionData reaction, Action held)
    {
        IsSwitch = true;
        _isOwn = reaction.IncludesCurrentPlayer;
        ColorSetting ink = _isOwn ? Palette.OnLight : Palette.TextDiamond1;
        _content = new Row
        {
            Place = Place.Fill(Side, 0, Side, 0),
            Gap = 10,
            Children =
            [
                new Label(reaction.ReactionId.Emoji, TextStyle.Lead, ink),
                new Label(reaction.Users.Count.ToString(CultureInfo.InvariantCulture), TextStyle.Label, ink),
            ],
        };
        Children = [_content];
        Add(new LongPress(held));
    }

    /// <summary>
    /// The chip stays centred when the layout makes the element taller, and this must match
    /// DrawGround: at a Height of 80 both run from 12 to 68.
    /// </summary>
    protected override Outline Outline => new(new Area(0, (Height - ChipHeight) / 2, Width, (Height + ChipHeight) / 2), Radius);

    protected override Vector2 MeasureContent(float width) => new(_content.Measure(width).X + 2 * Side, ChipHeight);

    protected override void DrawGround(SKCanvas canvas) =>
        canvas.DrawRoundRect(0, (Height - ChipHeight) / 2, Width, ChipHeight, Radius, Radius, Brush.Fill(_isOwn ? Palette.Light : Palette.Default_3));
}
