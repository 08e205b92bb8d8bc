using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>A professional team's round badge, in its home or its road colours.</summary>
public sealed record TeamBadge(Kit Kit) : Artwork
{
    private const float Radius = 50;

    /// <summary>The badge in home colours.</summary>
    public TeamBadge(TeamLook team) : this(new Kit(team)) { }

    public override SKSize Box => new(2 * Radius, 2 * Radius);

    public override void Draw(SKCanvas canvas)
    {
        canvas.DrawCircle(Radius, Radius, Radius, Brush.Fill(Kit.Jersey));
        canvas.DrawCircle(Radius, Radius, 0.91f * Radius, Brush.Stroke(Kit.Team.Accent, 0.06f * Radius));
        canvas.Emblem(Kit.Team.Emblem, Radius, Radius, 1.06f * Radius, Kit.Text);
    }

    /// <summary>Draws a badge into another drawing, around a point.</summary>
    internal static void Draw(SKCanvas canvas, Kit kit, float x, float y, float radius) => new TeamBadge(kit).DrawAt(canvas, x - radius, y - radius, 2 * radius);
}
