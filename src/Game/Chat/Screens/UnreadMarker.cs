using SkiaSharp;

namespace Zarn.Chat.Screens;

/// <summary>A line across the chat, below the last message that the player had read.</summary>
internal sealed class UnreadMarker : ChatMessageBase
{
    public UnreadMarker()
    {
        Content.Padding = new Insets(0, GroupGap, 0, 0);
        Content.Children = [new Line { Children = [new Tag(Texts.Chat_UnreadMessage, TagKind.Lit)] }];
    }

    public override void Setup(ChatData data) { }

    private sealed class Line : Row
    {
        private const float Thickness = 4;

        public Line() => Along = Align.Centre;

        protected override void Draw(SKCanvas canvas) => canvas.DrawRect(0, (Height - Thickness) / 2, Width, Thickness, Brush.Fill(Palette.Light));
    }
}
