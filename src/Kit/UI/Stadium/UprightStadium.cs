namespace Zarn.UI.Stadium;

/// <summary>The corner of the field with its pylon, painted for upright windows.</summary>
internal sealed class UprightStadium : StadiumView
{
    /// <summary>The name of its picture.</summary>
    public const string Scene = "scene-loading";

    /// <summary>The floodlight on the left.</summary>
    public static readonly Floodlight Floodlight = new(new(120, 190), -20)
    {
        Columns = 5,
        Rows = 4,
        LampDistance = 38,
        LampRadius = 14,
        LampDegrees = -16,
        Strength = 0.33f,
        BeamLength = 1640,
        BeamStart = 76,
        BeamEnd = 270,
    };

    private readonly BowlLamps _lamps = new(Bowl.Loading);

    private readonly StadiumLight _left = SceneLight.Over(Floodlight, Pylon.Scene), _right = SceneLight.Over(Floodlight.Mirrored(Pylon.Scene.Width), Pylon.Scene);

    public UprightStadium()
    {
        Pivot = new(0.5f, 0);
        Children = [new Scenery(Scene), _lamps, _left, _right, new Pylon()];
    }

    public override bool ComesWhenReady
    {
        set => _left.ComesWhenReady = _right.ComesWhenReady = value;
    }

    public override Element Left => _left;

    public override Element Right => _right;

    public override float Lamps { get => _lamps.Fill; set => _lamps.Fill = value; }

    /// <summary>Enlarges the picture in a very tall window, which would otherwise show the end of the painted grass.</summary>
    protected override void OnResized()
    {
        base.OnResized();
        Scale = new(Math.Max(1, Height / Pylon.Scene.Height));
    }
}
