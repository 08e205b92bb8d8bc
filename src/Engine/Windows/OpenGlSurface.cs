using SDL;
using SkiaSharp;

namespace Zarn.Engine.Windows;

/// <summary>Draws with OpenGL. Even without a graphics card, that is several times faster than drawing in memory.</summary>
internal sealed unsafe class OpenGlSurface : IWindowSurface
{
    private const uint Rgba8 = 0x8058;

    /// <summary>The number of the value that holds the card's memory in kilobytes, for drivers with this extension.</summary>
    private const uint TotalMemory = 0x9047;
    private const string MemoryExtension = "GL_NVX_gpu_memory_info";

    /// <summary>
    /// Milliseconds after which unused textures are freed. A shadow or layer that grows or fades leaves one for each of its sizes, and
    /// these are never used again.
    /// </summary>
    private const long KeptUnused = 10_000;

    /// <summary>Without a graphics card, drawing with a stencil takes twice as long, and it needs shaders of its own.</summary>
    private static readonly GRContextOptions _options = new() { AvoidStencilBuffers = true };

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _gl;
    private readonly GRContext _context;
    private SKSizeI _size;
    private GRBackendRenderTarget? _target;
    private SKSurface? _surface;
    // Kept, because asking the surface for its canvas makes garbage every time.
    private SKCanvas? _canvas;

    private OpenGlSurface(SDL_Window* window, SDL_GLContextState* gl, GRContext context)
    {
        _window = window;
        _gl = gl;
        _context = context;
    }

    /// <summary>Sets what a window for OpenGL needs. Call it before the window is created.</summary>
    public static void Prepare() => SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);

    /// <summary>Null when OpenGL isn't available.</summary>
    public static OpenGlSurface? TryCreate(SDL_Window* window)
    {
        int refusals = X11Errors.Count;
        SDL_GLContextState* gl = SDL3.SDL_GL_CreateContext(window);
        if (gl is null)
            return null;
        SDL3.SDL_GL_SetSwapInterval(1);
        using GRGlInterface? functions = GRGlInterface.Create();
        GRContext? context = functions is null || X11Errors.Count > refusals ? null : GRContext.CreateGl(functions, _options);
        if (context is not null)
            return new OpenGlSurface(window, gl, context);
        SDL3.SDL_GL_DestroyContext(gl);
        return null;
    }

    public GraphicsMemory Memory
    {
        get
        {
            _context.GetResourceCacheUsage(out _, out long used);
            int kilobytes = 0;
            if (SDL3.SDL_GL_ExtensionSupported(MemoryExtension))
                ((delegate* unmanaged<uint, int*, void>)SDL3.SDL_GL_GetProcAddress("glGetIntegerv"))(TotalMemory, &kilobytes);
            return new(used, kilobytes * 1024L);
        }
    }

    public SKCanvas? Begin(SKSizeI size)
    {
        if (_surface is null || size != _size)
        {
            _surface?.Dispose();
            _target?.Dispose();
            _size = size;
            _target = new GRBackendRenderTarget(size.Width, size.Height, sampleCount: 0, stencilBits: 0, new GRGlFramebufferInfo(0, Rgba8));
            _surface = SKSurface.Create(_context, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
            _canvas = _surface?.Canvas;
        }
        return _canvas;
    }

    public void Show()
    {
        _context.Flush();
        _context.PurgeUnusedResources(KeptUnused);
        SDL3.SDL_GL_SwapWindow(_window);
    }

    public void Dispose()
    {
        _surface?.Dispose();
        _target?.Dispose();
        _context.Dispose();
        SDL3.SDL_GL_DestroyContext(_gl);
    }
}
