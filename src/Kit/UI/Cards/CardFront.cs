/*
 * Paints the front of a card in layers: backdrop, ground, athlete or photo, foot, and on top
 * position, badge, lock and names. The order matters, as the foot has to cover the athlete but not
 * the print. Ground and foot go through SharedLayer because they don't depend on the single face.
 * Size decides how much is printed: a small card has the position and last name, a medium one adds
 * the badge and the ability, and a large one also the first name or autograph.
 */
using Material.Icons;
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>The front of a card, with the athlete.</summary>
internal sealed record CardFront(CardFace Face, CardSize Size) : CardPrint(Face)
{
    private readonly string _position = Face.Position.ToString();

    private readonly string _kindName = Face.Kind.GetName().ToString();

    /// <summary>False while the card shows how it is being signed.</summary>
    public bool IsSigned { get; init; } = true;

    /// <summary>The file with the league's photo of the athlete. Without one he is drawn.</summary>
    public string? Photo { get; init; }

    /// <summary>
    /// Limits the first and last name and a free agent's kind name alike.
    /// </summary>
    private float WidestName => Face.Kind == CardKind.Unique ? 490 : 520;

    public override void Draw(SKCanvas canvas)
    {
        Material.DrawBackdrop(canvas, Face.Kit);
        SharedLayer.Draw(canvas, new CardGround(Face.Kind));
        // The figure also stands in when there is a photo but TryDraw returns false, so the place
        // of the athlete is not left empty.
        if (Photo is null || !AthletePhoto.TryDraw(canvas, Photo, Material, Face.Kit))
            DrawAthlete(canvas);
        SharedLayer.Draw(canvas, new CardFoot(Face.Kind, Size));
        DrawPosition(canvas);
        if (Size != CardSize.Small)
        {
            float x = Face.Kind == CardKind.Common ? 520 : 522;
            TeamBadge.Draw(canvas, new Kit(Face.Kit.Team), x, Material.RibbonTop + 58, 48);
        }
        if (Face.Locked)
            DrawLock(canvas);
        DrawNames(canvas);
    }

    /// <summary>
    /// Only his feet reach the frame, so clipping to a rectangle is enough, which is much faster than clipping to the window's shape.
    /// </summary>
    private void DrawAthlete(SKCanvas canvas)
    {
        AthleteFigure athlete = new(Face.Kit, Face.Number, Material.Light) { Look = Face.Athlete };
        float width = athlete.Box.Width * Material.AthleteScale;
        int saved = canvas.Save();
        SKRect window = Material.Window.Bounds;
        // The clip starts at 0 and not at the window's top, so the head may rise above the window,
        // while the sides and the feet are cut off at its bounds.
        canvas.ClipRect(new SKRect(window.Left, 0, window.Right, window.Bottom));
        athlete.DrawAt(canvas, Middle - width / 2, Material.AthleteTop, width);
        canvas.RestoreToCount(saved);
    }

    private void DrawPosition(SKCanvas canvas)
    {
        float top = Material.RibbonTop;
        // Without a ribbon there is no coloured ground and no RibbonTop to go by, so the text gets
        // an outline and fixed baselines.
        if (Material.Ribbon is null)
        {
            bool small = Size == CardSize.Small;
            canvas.OutlinedText(_position, Bebas(small ? 92 : 70), 64, small ? 578 : 560, Palette.Chalk, (20, FreeAgentMaterial.Ground));
        }
        else if (Size == CardSize.Small)
            canvas.Text(_position, Bebas(92), 55, top + 88, Palette.Ink, maxWidth: 120);
        else
        {
            // The middle of the text on the ribbon. Only a large card has a second line here, the
            // kind's name, 31 below the position.
            float middle = Size == CardSize.Medium ? 52 : 56;
            canvas.Text(_position, Bebas(70), middle, top + 60, Palette.Ink, maxWidth: 112);
            if (Size == CardSize.Large)
                canvas.Text(_kindName, Bebas(28), middle, top + 91, Palette.Ink, maxWidth: 116);
        }
    }

    /// <summary>The lock is larger on small cards, which show nothing else of this state.</summary>
    private void DrawLock(SKCanvas canvas)
    {
        (float radius, float icon) = Size == CardSize.Small ? (54, 64) : (38, 44);
        // Card.DrawOver puts the live dot 38 aside and 38 up from this corner, about 53.7 away,
        // which fits the small radius of 54. Change them together.
        SKPoint at = Material.Lock;
        canvas.DrawCircle(at.X, at.Y, radius, Brush.Fill(Palette.Ink));
        canvas.Icon(IconShapes.Of(MaterialIconKind.Lock), at.X - icon / 2, at.Y - icon * 0.52f, icon, Palette.Chalk);
    }

    private void DrawNames(SKCanvas canvas)
    {
        // Name baselines are counted upwards from the ability's baseline, so a material that moves
        // the ability moves the names with it.
        float foot = Material.AbilityBaseline;
        switch (Size)
        {
            case CardSize.Small:
                DrawLastName(canvas, 150, foot - 51);
                return;
            case CardSize.Medium:
                DrawLastName(canvas, 128, foot - 83);
                break;
            default:
                DrawLastName(canvas, 106, foot - 64);
                if (Face.Kind == CardKind.Unique)
                    DrawAutograph(canvas);
                else
                    canvas.Text(Face.FirstName, Inter(30, 600), Middle, foot - (Face.Kind == CardKind.Common ? 153 : 157), QuietText, maxWidth: WidestName);
                break;
        }
        bool large = Size == CardSize.Large;
        if (Face.Kind == CardKind.FreeAgent)
            canvas.Text(_kindName, Inter(large ? 30 : 44, 600), Middle, 790, FaintText, maxWidth: WidestName);
        else
        {
            // The other measures grow with the size: 58 gives about 45, 43 and 13, and 76 gives
            // about 59, 56 and 17.
            float size = large ? 58 : 76;
            DrawAbility(canvas, foot, size, 0.78f * size, 0.74f * size, 0.23f * size, Material.AbilityColor);
        }
    }

    private void DrawLastName(SKCanvas canvas, float size, float baseline) =>
        canvas.Text(Face.LastName, Bebas(size), Middle, baseline, LoudText, Align.Centre, WidestName);

    private void DrawAutograph(SKCanvas canvas)
    {
        // While Card.Signed is below 1, Card.DrawPen draws the growing line over this print, and a
        // finished one beneath would give it away. Both take the line from Autograph.Write with
        // the same names, so it stays in place when the signed print takes over.
        if (!IsSigned)
            return;
        using SKPath line = Autograph.Write(Face.FirstName, Face.LastName);
        Autograph.Draw(canvas, line);
    }
}
