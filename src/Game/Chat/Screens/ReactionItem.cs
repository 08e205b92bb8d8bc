using Zarn.Engine.Input;

namespace Zarn.Chat.Screens;

/// <summary>A face to choose.</summary>
internal sealed class ReactionItem : ButtonBase
{
    /// <param name="reaction">The face.</param>
    /// <param name="size">How large it is drawn.</param>
    public ReactionItem(ChatReactionID reaction, float size) =>
        Children = [new Label(reaction.Emoji, TextStyle.Lead with { Size = size }, Palette.TextDiamond1) { Place = Place.Centre() }];

    protected override float RingDistance => -4;
}
