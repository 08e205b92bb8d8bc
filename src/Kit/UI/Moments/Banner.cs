using Zarn.Engine.Motion;
using Zarn.UI.Football;

namespace Zarn.UI.Moments;

/// <summary>A text that slides over a game from the left when something has happened. It leaves to the right, or stays until the next play.</summary>
public abstract class Banner : Element
{
    /// <summary>Seconds until a passing banner leaves.</summary>
    public const float Stays = 1.8f;

    private readonly Art _ground = new() { Place = Place.Fill() };
    private readonly Color _color;
    private readonly bool _isCut;

    /// <summary>The width of the screen below it.</summary>
    private float Room => Parent!.Width;

    private protected Banner(Color color, bool isCut = true)
    {
        (_color, _isCut) = (color, isCut);
        Children = [_ground];
    }

    /// <summary>Slides in and stays.</summary>
    public Tween Come() => this.MoveTo(Position with { X = 0 }, Motions.Panel).From(Position with { X = -Room });

    /// <summary>Slides in, stays long enough to be read, slides out and is destroyed.</summary>
    /// <param name="after">Seconds until it leaves.</param>
    public void Pass(float after = Stays) => new TweenSequence().For(this)
        .Append(Come())
        .Interval(after - Motions.Panel.Seconds - Motions.Panel.Leaving.Seconds)
        .Append(this.MoveTo(Position with { X = Room }, Motions.Panel.Leaving))
        .Call(Destroy);

    protected override void OnResized()
    {
        if (Width > 0)
            _ground.Artwork = new BannerGround(_color, new(Width, Height), _isCut);
        base.OnResized();
    }
}
