using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>Two teams with a slash between them that leans to the right.</summary>
internal sealed record GameBandDrawing(Kit Home, Kit Away, SKSize Size, bool WithNames, (int Home, int Away)? Score = null, bool HasRoom = false) : Artwork
{
    /// <summary>How far the slash leans, as a share of its height.</summary>
    internal const float Lean = 0.28f;

    private const float Slash = 14, WideSlash = 20;

    /// <summary>The height of a band for which emblem, code and distances are given.</summary>
    private const float UsualHeight = 152;
    private const float Emblem = 88, Code = 128, Edge = 48, Gap = 28;

    /// <summary>If the middle stays free, the codes are smaller, and nothing grows with the band.</summary>
    private const float CodeBesideThings = 112, WidestBesideThings = 120;

    /// <summary>With a score the codes are smaller.</summary>
    private const float CodeByScore = 56, ScoreSize = 140, HomeScoreEnd = 60, AwayScoreStart = 72;

    public override SKSize Box => Size;

    public override void Draw(SKCanvas canvas)
    {
        float width = Size.Width, height = Size.Height, lean = Lean * height / 2, slash = WithNames ? WideSlash : Slash;
        canvas.DrawRect(0, 0, width, height, Brush.Fill(Away.Jersey));
        Side(width / 2 + slash, Palette.Ink);
        Side(width / 2, Home.Jersey);
        using SKShader light = Shade.Down(0, height, (0, Sketch.White(0.14f)), (1, Sketch.White(0)));
        canvas.Fill(new SKRect(0, 0, width, height), light);
        if (WithNames)
            DrawNames(canvas);
        else
            DrawCodes(canvas);

        void Side(float right, Color color)
        {
            using SKPath side = Sketch.Polygon(new(0, 0), new(right + lean, 0), new(right - lean, height), new(0, height));
            canvas.Fill(side, color);
        }
    }

    private void DrawCodes(SKCanvas canvas)
    {
        float scale = HasRoom ? 1 : Size.Height / UsualHeight, middle = Size.Height / 2, emblem = (Edge + Emblem / 2) * scale, text = (Edge + Emblem + Gap) * scale;
        TextStyle style = new(FontFamily.BebasNeue, 700, (HasRoom ? CodeBesideThings : Score is null ? Code : CodeByScore) * scale);
        float baseline = middle + style.CapitalHeight / 2, widest = HasRoom ? WidestBesideThings : float.PositiveInfinity;
        canvas.Emblem(Home.Team.Emblem, emblem, middle, Emblem * scale, Home.Text);
        canvas.Text(Home.Team.Code, style, text, baseline, Home.Text, Align.Start, widest);
        canvas.Emblem(Away.Team.Emblem, Size.Width - emblem, middle, Emblem * scale, Away.Text);
        canvas.Text(Away.Team.Code, style, Size.Width - text, baseline, Away.Text, Align.End, widest);
        if (Score is not { } score)
            return;
        (int home, int away) = score;
        style = TextStyle.Hero with { Size = ScoreSize * scale };
        baseline = middle + style.CapitalHeight / 2;
        canvas.Text($"{home}", style, Size.Width / 2 - HomeScoreEnd * scale, baseline, Home.Text.Fade(home < away ? GameBand.LosersStrength : 1), Align.End);
        canvas.Text($"{away}", style, Size.Width / 2 + AwayScoreStart * scale, baseline, Away.Text.Fade(away < home ? GameBand.LosersStrength : 1), Align.Start);
    }

    /// <summary>The names stand a little to the left of the emblems' middle, because the slash leans.</summary>
    private void DrawNames(SKCanvas canvas)
    {
        const float emblem = 176, emblemY = 160, baseline = 352, fromMiddle = 279, shift = 12, widest = 400;
        float middle = Size.Width / 2;
        TextStyle name = TextStyle.Title with { Size = 76 };
        canvas.Emblem(Home.Team.Emblem, middle - fromMiddle, emblemY, emblem, Home.Text);
        canvas.Emblem(Away.Team.Emblem, middle + fromMiddle, emblemY, emblem, Away.Text);
        canvas.Text(Home.Team.Name, name, middle - fromMiddle - shift, baseline, Home.Text, maxWidth: widest);
        canvas.Text(Away.Team.Name, name, middle + fromMiddle - shift, baseline, Away.Text, maxWidth: widest);
    }
}
