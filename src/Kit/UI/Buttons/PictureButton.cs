namespace Zarn.UI.Buttons;

/// <summary>A picture that can be pressed, such as the avatar that opens the profile.</summary>
public sealed class PictureButton : ButtonBase
{
    private readonly float _radius;

    /// <summary>The button is as large as its place. The picture fills it and has corners of this radius.</summary>
    public PictureButton(Element picture, float radius)
    {
        _radius = radius;
        Children = [picture];
    }

    protected override bool IsPicture => true;

    protected override Outline Outline => new(new Area(0, 0, Width, Height), _radius);
}
