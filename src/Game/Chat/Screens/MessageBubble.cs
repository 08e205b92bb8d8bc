using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Input;

namespace Zarn.Chat.Screens;

/// <summary>The text of a message on a coloured ground. Links open in the browser; a press elsewhere opens the message's options.</summary>
internal sealed class MessageBubble : ButtonBase
{
    public const float Widest = 780;

    private const int MostLines = 20;
    private const float Side = 28, Radius = 16, Line = 4;

    private static readonly TextStyle _style = TextStyle.Body;
    private static readonly float _ends = (84 - _style.CapitalHeight) / 2;

    private readonly ColorSetting _ground;
    private readonly Label _text = new(_style)
    {
        Place = Place.Fill(Side, _ends, Side, _ends),
        MaxLines = Label.AnyNumber,
        LinkColor = Palette.Link,
    };

    public MessageBubble(ColorSetting ground)
    {
        _ground = ground;
        Most = new(Widest, float.PositiveInfinity);
        Children = [_text];
        _text.LinkPressed += Browser.Open;
    }

    /// <summary>Whether the options for this message are open.</summary>
    public bool IsChosen { get; set => Redraw(ref field, value); }

    /// <summary>Shows a message, or that its author is muted.</summary>
    public void Show(ChatData data)
    {
        _text.Color = data.Muted ? Palette.TextDiamond4 : Palette.TextDiamond1;
        _text.Markup = data.Muted ? Texts.Chat_MessageMuted.ToString() : UrlExtensions.Linkify(JoinLines(data.Body), out _);
    }

    /// <summary>
    /// Joins everything from a certain line on, so that nobody can fill the chat with empty lines. Long text may still wrap to any height.
    /// </summary>
    private static string JoinLines(string message)
    {
        string[] lines = message.ReplaceLineEndings("\n").Split('\n', MostLines);
        lines[^1] = lines[^1].Replace('\n', ' ');
        return string.Join('\n', lines);
    }

    protected override Vector2 MeasureContent(float width) => _text.Measure(width - 2 * Side) + new Vector2(2 * Side, 2 * _ends);

    protected override Outline Outline => new(new Area(0, 0, Width, Height), Radius);

    protected override void DrawGround(SKCanvas canvas)
    {
        canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(_ground));
        if (IsChosen)
            canvas.DrawRoundRect(Line / 2, Line / 2, Width - Line, Height - Line, Radius - Line / 2, Radius - Line / 2, Brush.Stroke(Palette.Light, Line));
    }
}
