/*
 * Turns the library's draw data into canvas triangles. The constructor copies the font atlas into
 * an image and makes it the shader of the one paint that each command uses, so the fonts must be
 * added before it runs. The public Draw walks the lists of the last rendered frame and hands each
 * command's slice of vertices and indices to the private Draw, which clips and paints it.
 */
using ImGuiNET;
using SkiaSharp;

namespace Zarn.DevTools.Host;

/// <summary>Draws the windows of the last frame on a canvas, in pixels.</summary>
internal sealed unsafe class ImGuiRenderer : IDisposable
{
    private readonly SKImage _atlas;
    private readonly SKPaint _paint;

    public ImGuiRenderer()
    {
        ImGuiIOPtr io = ImGui.GetIO();
        // Tells the library that VtxOffset is honoured, so a list may hold more vertices than
        // 16-bit indices can reach.
        io.BackendFlags |= ImGuiBackendFlags.RendererHasVtxOffset;
        io.Fonts.GetTexDataAsRGBA32(out nint pixels, out int width, out int height);
        _atlas = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul), pixels);
        // The image has its own copy of the pixels, so the library's can go.
        io.Fonts.ClearTexData();
        // The library gives places in the atlas as shares of its size.
        SKShader shader = _atlas.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear), SKMatrix.CreateScale(1f / width, 1f / height));
        _paint = new SKPaint { Shader = shader };
    }

    public void Draw(SKCanvas canvas)
    {
        ImDrawDataPtr data = ImGui.GetDrawData();
        if (!data.Valid)
            return;
        for (int i = 0; i < data.CmdListsCount; i++)
        {
            ImDrawListPtr list = data.CmdListsRange[i];
            ReadOnlySpan<ImDrawVert> corners = new((void*)list.VtxBuffer.Data, list.VtxBuffer.Size);
            ReadOnlySpan<ushort> indices = new((void*)list.IdxBuffer.Data, list.IdxBuffer.Size);
            ReadOnlySpan<ImDrawCmd> commands = new((void*)list.CmdBuffer.Data, list.CmdBuffer.Size);
            // Empty commands must be skipped: without indices, first and last would stay 65535 and
            // 0, and the negative count would make the array allocation throw.
            foreach (ref readonly ImDrawCmd command in commands)
                if (command.ElemCount > 0)
                    Draw(canvas, command, corners[(int)command.VtxOffset..], indices.Slice((int)command.IdxOffset, (int)command.ElemCount));
        }
    }

    public void Dispose()
    {
        _paint.Shader?.Dispose();
        _paint.Dispose();
        _atlas.Dispose();
    }

    private void Draw(SKCanvas canvas, in ImDrawCmd command, ReadOnlySpan<ImDrawVert> corners, ReadOnlySpan<ushort> indices)
    {
        // Each command uses only a part of its list's vertices. Only that part is passed on.
        ushort first = ushort.MaxValue, last = 0;
        foreach (ushort index in indices)
            (first, last) = (Math.Min(first, index), Math.Max(last, index));
        int count = last - first + 1;
        SKPoint[] places = new SKPoint[count], sources = new SKPoint[count];
        SKColor[] colors = new SKColor[count];
        for (int i = 0; i < count; i++)
        {
            ref readonly ImDrawVert corner = ref corners[first + i];
            uint color = corner.col;
            (places[i], sources[i]) = (new(corner.pos.X, corner.pos.Y), new(corner.uv.X, corner.uv.Y));
            // The lowest byte is red and the highest alpha: 0xFF0000FF is opaque red.
            colors[i] = new((byte)color, (byte)(color >> 8), (byte)(color >> 16), (byte)(color >> 24));
        }
        // Indices must count from the first copied vertex. With indices from 100 to 103, four
        // vertices are copied and index 102 becomes 2.
        ushort[] triangles = new ushort[indices.Length];
        for (int i = 0; i < triangles.Length; i++)
            triangles[i] = (ushort)(indices[i] - first);
        // The clip lasts only for this command, because restoring the canvas removes it.
        int saved = canvas.Save();
        canvas.ClipRect(new SKRect(command.ClipRect.X, command.ClipRect.Y, command.ClipRect.Z, command.ClipRect.W));
        using (SKVertices vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, places, sources, colors, triangles))
            canvas.DrawVertices(vertices, SKBlendMode.Modulate, _paint);
        canvas.RestoreToCount(saved);
    }
}
