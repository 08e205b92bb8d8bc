/*
 * Draws the back of a card: the material's frame and scene, the badge and names, and below them
 * either a free agent's terms or the ability, level and salary. Localized texts become strings
 * when the record is made, so Draw only has to place them. As fields of a record these strings
 * also count in equality, so backs of the same face with texts in two languages are not equal.
 * Card prints again when LocalizationDB.Revision has changed.
 */
using System.Globalization;
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>The back of a card, with the athlete's numbers.</summary>
internal sealed record CardBack(CardFace Face) : CardPrint(Face)
{
    private const float WidestText = 510;

    private readonly string _positionAndTeam = Texts.Card_PositionAndTeam(Face.PositionName, Face.Kit.Team.Name).ToString();
    private readonly string _bonusText = Face.BonusText.ToString();
    private readonly string _level = Texts.Card_Level.ToString();
    private readonly string _salaryCaption = Texts.Registration_Salary.ToString();
    /// <summary>
    /// Stays null without a salary. DrawTerms then leaves out the price, and DrawFigures moves the
    /// level to the middle.
    /// </summary>
    private readonly string? _salary = Face.Salary is { } salary ? NumberLocalizationHelper.FormatCurrency(salary).ToString() : null;
    private readonly string _freeAgent = Texts.Generic_CardRarity_Long_FreeAgent.ToString();
    private readonly string _freeAgentDescription = Texts.Card_FreeAgent_Description.ToString();

    public override void Draw(SKCanvas canvas)
    {
        CardMaterial material = Material;
        material.DrawFrame(canvas);
        canvas.Clipped(material.Window, () => material.DrawBackScene(canvas, Face.Kit));
        TeamBadge.Draw(canvas, new Kit(Face.Kit.Team), Middle, material.BackBadge.Y, material.BackBadge.Radius);
        // A larger lift moves the names up, as y grows downwards: with 20 the last name's baseline
        // is at 368 instead of 388.
        float lift = material.BackLift;
        canvas.Text(Face.FirstName, Inter(32, 600), Middle, 300 - lift, QuietText, maxWidth: WidestText);
        canvas.Text(Face.LastName, Bebas(108), Middle, 388 - lift, LoudText, maxWidth: WidestText);
        canvas.Text(_positionAndTeam, Inter(28), Middle, 432 - lift, QuietText, maxWidth: WidestText);
        if (Face.Kind == CardKind.FreeAgent)
            DrawTerms(canvas);
        else
            DrawFigures(canvas);
    }

    private void DrawTerms(SKCanvas canvas)
    {
        canvas.Text(_freeAgent, Inter(34, 600), Middle, 560, QuietText, maxWidth: WidestText);
        canvas.Paragraph(_freeAgentDescription, Inter(27) with { LineSpacing = 38 / 27f }, Middle, 612, 450, maxLines: 2, FaintText);
        if (_salary is not null)
            canvas.Text(_salary, Bebas(76), Middle, 760, LoudText, maxWidth: WidestText);
    }

    private void DrawFigures(SKCanvas canvas)
    {
        CardMaterial material = Material;
        Color color = material.AbilityColor;
        DrawAbility(canvas, 578 - material.BackLift, 124, 80, 84, 16, color);
        canvas.Text(_bonusText, Inter(28), Middle, 626 - material.BackLift, LoudText, maxWidth: WidestText);

        // Without a salary, which athletes have only in events, the level stands in the middle.
        float left = _salary is null ? Middle : material.BackInset, right = CardMaterial.Width - left, baseline = 770 - material.FiguresLift;
        canvas.Text(_level, Inter(26), left, baseline - 56, QuietText, maxWidth: 200);
        canvas.Text(string.Create(CultureInfo.InvariantCulture, $"{Face.Level}/{CardFace.TopLevel}"), Bebas(60), left - 14, baseline, LoudText, Align.End);
        Color dim = Sketch.White(0.18f);
        // Bars 9 wide start 17 apart, so five of them take 4 * 17 + 9 = 77, and they stand on the
        // baseline of the figures beside them. At level 3 the bars 0 to 2 are coloured, 3 and 4
        // are dim.
        for (int i = 0; i < CardFace.TopLevel; i++)
            canvas.DrawRect(left + 2 + 17 * i, baseline - 41, 9, 41, Brush.Fill(i < Face.Level ? color : dim));
        if (_salary is not null)
        {
            canvas.Text(_salaryCaption, Inter(26), right, baseline - 56, QuietText, maxWidth: 200);
            canvas.Text(_salary, Bebas(60), right, baseline, LoudText, maxWidth: 200);
        }
        if (material.Ribbon is { } ribbon)
            DrawRibbonEnd(canvas, ribbon);
    }

    private void DrawRibbonEnd(SKCanvas canvas, Color color)
    {
        int saved = canvas.Save();
        // Mirrors the ribbon about the card's vertical middle line, so that x becomes 2 * Middle -
        // x. The marks are drawn after the restore, or they would be mirrored too.
        canvas.Scale(-1, 1, Middle, 0);
        Ribbon.Draw(canvas, color, Material.BackRibbonTop, Material.BackRibbonTop + 106, 100);
        canvas.RestoreToCount(saved);
        Ribbon.DrawMarks(canvas, Material.Marks, 558, 521, 9, 36, gap: 8);
    }
}
