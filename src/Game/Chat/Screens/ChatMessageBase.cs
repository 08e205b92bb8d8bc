using Zarn.Engine.Motion;

namespace Zarn.Chat.Screens;

/// <summary>A line of the chat, as high as what it says. One view shows one line after the other.</summary>
internal abstract class ChatMessageBase : Element
{
    /// <summary>Space above a line that doesn't go on with the one before.</summary>
    protected const float GroupGap = 40;

    private const float Faint = 0.3f;

    private Tween? _fading;

    protected ChatMessageBase()
    {
        Place = Place.Top();
        Children = [Content];
    }

    /// <summary>All that it shows.</summary>
    protected Column Content { get; } = new() { Place = Place.Top() };

    /// <summary>Shows a line.</summary>
    public abstract void Setup(ChatData data);

    /// <summary>Shows whether its options are open.</summary>
    public virtual void ShowChosen() { }

    /// <summary>Steps back while another line is chosen.</summary>
    public void Fade(bool isFaint, bool immediately = false)
    {
        float opacity = isFaint ? Faint : 1;
        // It may still be on its way to the opposite.
        _fading?.Kill();
        if (immediately)
            Content.Opacity = opacity;
        else if (Content.Opacity != opacity)
            _fading = Content.FadeTo(opacity, Motions.Quick);
    }
}
