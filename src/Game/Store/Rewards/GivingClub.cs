using Zarn.Engine.Motion;
using Zarn.UI.Avatars;
using Zarn.UI.Pennants;

namespace Zarn.Store.Rewards;

/// <summary>Shows on the scene of a reward that a club's chest has given it: the pennant above the money, and below it the best members.</summary>
internal sealed class GivingClub : Element
{
    private const float PennantAt = 392, PennantWidth = 1000, PennantComes = 0.16f;
    private const float FacesAt = 1704, FaceSize = 96, NameGap = 20, FieldWidth = 317, FieldGap = 24, FirstFace = 0.4f, NextFace = 0.16f;

    private readonly Pennant _pennant;
    private readonly Row _faces;
    private readonly bool _comes;

    /// <param name="giver">The club.</param>
    /// <param name="comes">Whether pennant and faces come in; otherwise they stand there already, as on the scene before.</param>
    public GivingClub(ChestGiver giver, bool comes)
    {
        _comes = comes;
        _pennant = new Pennant(giver.Pennant, giver.Name) { Place = Place.TopCentre(PennantAt, PennantWidth) };
        _faces = new Row { Place = Place.Top(FacesAt), Along = Align.Centre, Gap = FieldGap, Children = [.. giver.Best.Select(static member => MakeFace(member.Face, member.Name))] };
        Place = Place.Fill();
        BlocksInput = false;
        Children = [_pennant, _faces];
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        if (!_comes)
            return;
        _pennant.Position = new(-(Stage.Current.Canvas.X + PennantWidth) / 2, PennantAt);
        TweenSequence coming = new TweenSequence().For(this).Insert(PennantComes, _pennant.MoveTo(0, PennantAt, Motions.Flight));
        foreach ((int index, Element face) in _faces.Children.Index())
        {
            face.Opacity = 0;
            coming.Call(FirstFace + index * NextFace, () => face.LightUp());
        }
    }

    private static Column MakeFace(AvatarLook face, string name) => new()
    {
        Width = FieldWidth,
        Gap = NameGap,
        Across = Align.Centre,
        Children = [new AvatarFrame(FaceSize, new AvatarArt(FaceSize, face)), new LocalizedText(TextData.Literal(name), TextStyle.Label) { Align = Align.Centre }],
    };
}
