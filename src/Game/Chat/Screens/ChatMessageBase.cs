using Zarn.Engine.Motion;

namespace Zarn.Chat.Screens;

/// <summary>The view of a line of the chat, as high as its content. The list reuses it for other lines.</summary>
internal abstract class ChatMessageBase : Element
{
    /// <summary>Space above a line that begins a new group, because it has another author or came much later.</summary>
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

    /// <summary>Shows whether the options for this line are open.</summary>
    public virtual void ShowChosen() { }

    /// <summary>Dims the line while another one is chosen.</summary>
    public void Fade(bool isFaint, bool immediately = false)
    {
        float opacity = isFaint ? Faint : 1;
        // An earlier fade to the opposite may still be running.
        _fading?.Kill();
        if (immediately)
            Content.Opacity = opacity;
        else if (Content.Opacity != opacity)
            _fading = Content.FadeTo(opacity, Motions.Quick);
    }
}
