namespace Zarn.UI.Buttons;

/// <summary>A picture that can be pressed, such as the avatar that leads to the profile.</summary>
public sealed class PictureButton : ButtonBase
{
    private readonly float _radius;

    /// <summary>As large as its place; the picture fills it and has corners of this radius.</summary>
    public PictureButton(Element picture, float radius)
    {
        _radius = radius;
        Children = [picture];
    }

    protected override bool IsPicture => true;

    protected override Outline Outline => new(new Area(0, 0, Width, Height), _radius);
}
