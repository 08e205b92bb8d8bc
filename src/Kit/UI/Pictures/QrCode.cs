/*
 * Shows an address as a QR code: the constructor turns it once into a path of unit squares, one
 * for each dark module, and Draw only scales that path to the element's current size.
 */
using System.Collections;
using QRCoder;
using SkiaSharp;

namespace Zarn.UI.Pictures;

/// <summary>A QR code with an address, for phones. It is dark on light in both looks, because cameras need that.</summary>
public sealed class QrCode : Element
{
    private readonly SKPath _modules;
    /// <summary>
    /// Modules along one side, with the light margin that QRCoder adds; a matrix of 29 in a width
    /// of 290 makes each module 10 wide.
    /// </summary>
    private readonly int _inRow;

    public QrCode(string address)
    {
        using QRCodeData code = QRCodeGenerator.GenerateQrCode(address, QRCodeGenerator.ECCLevel.M);
        _inRow = code.ModuleMatrix.Count;
        using SKPathBuilder modules = new();
        foreach ((int y, BitArray row) in code.ModuleMatrix.Index())
            for (int x = 0; x < _inRow; x++)
                if (row[x])
                    modules.AddRect(SKRect.Create(x, y, 1, 1));
        _modules = modules.Detach();
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.DrawRoundRect(0, 0, Width, Height, Panel.Radius, Panel.Radius, Brush.Fill(Palette.Chalk));
        int saved = canvas.Save();
        canvas.Scale(Width / _inRow, Height / _inRow);
        canvas.DrawPath(_modules, Brush.Fill(Palette.Ink));
        canvas.RestoreToCount(saved);
    }
}
