using Zarn.UI.Football;


namespace Zarn.UI.Pictures;

/// <summary>An athlete in a circle, for rows: the league's photo of him, or as our own drawings show everybody.</summary>
public sealed class Headshot : RemoteArt
{
    /// <summary>As wide as told; nobody yet.</summary>
    public Headshot(float size) : base(size) => Mask = Mask.Rounded(size / 2);

    /// <summary>Shows an athlete. An empty id asks for no photo.</summary>
    public void Show(Guid id, Kit kit, string number, AthletePose pose = AthletePose.Plain) =>
        Show(id == Guid.Empty ? "" : $"{id}", new Portrait(kit, number) { Look = new AthleteLook(pose, id) });
}
