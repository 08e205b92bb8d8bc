using Zarn.UI.Football;


namespace Zarn.UI.Pictures;

/// <summary>An athlete in a circle, for rows: the league's photo, or the game's own drawing.</summary>
public sealed class Headshot : RemoteArt
{
    public Headshot(float size) : base(size) => Mask = Mask.Rounded(size / 2);

    /// <summary>Shows an athlete. With an empty id he is always drawn.</summary>
    public void Show(Guid id, Kit kit, string number, AthletePose pose = AthletePose.Plain) =>
        Show(id == Guid.Empty ? "" : $"{id}", new Portrait(kit, number) { Look = new AthleteLook(pose, id) });
}
