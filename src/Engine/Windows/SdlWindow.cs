using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using Zarn.Engine.Devices;
using Zarn.Engine.Input;

namespace Zarn.Engine.Windows;

/// <summary>The real window, and the loop that runs a stage in it.</summary>
public sealed unsafe class SdlWindow : IWindow
{
    /// <summary>
    /// In nanoseconds. A press that follows a release sooner than this is ignored: worn buttons and some window managers report one
    /// press as two.
    /// </summary>
    private const ulong Bounce = 25_000_000;

    private static readonly TimeSpan _frameTime = TimeSpan.FromSeconds(1 / 60.0);
    private static readonly TimeSpan _minimisedFrameTime = TimeSpan.FromSeconds(0.25);

    private readonly SDL_Window* _window;
    private readonly IWindowSurface _surface;
    private readonly uint _wakeUp;
    private readonly Dictionary<Cursor, nint> _cursors = [];
    private SDL_Rect _place;
    private bool _closing, _hasWork;
    private TimeSpan _stepped;
    private ulong _releasedAt;
    // When the window was minimised during a press, SDL misses its end, takes the next press for the same one and doesn't report it.
    // Then the window has to report it itself.
    private bool _missesPress;
    // The number of requests to wake the loop that haven't been handled. Waking may block while another program holds the X server, so
    // only one thread does it.
    private int _waking;

    /// <summary>Opens a window at the place where it was the last time.</summary>
    /// <param name="title">The window's title.</param>
    /// <param name="announce">Draws the first picture, with a size in pixels.</param>
    /// <exception cref="InvalidOperationException">There is no screen, or a library is missing. The message explains it to the
    /// player.</exception>
    public SdlWindow(string title, Action<SKCanvas, SKSizeI>? announce = null)
    {
        // All drawing needs this library.
        SystemLibraries.Demand("libfontconfig.so.1");
        // Skia finds OpenGL only through X11, which Wayland desktops offer too.
        if (OperatingSystem.IsLinux())
            SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "x11,wayland");
        // A click that brings the window to the front also presses the button under the pointer, as in other programs.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        // The number pad's keys count as what is written on them: Enter, and arrows without Num Lock. The other two options are SDL's
        // own choice, which this replaces.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_KEYCODE_OPTIONS, "hide_numpad,french_numbers,latin_letters");
        // Only while the window has the focus does the screen stay on.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        if (!SDL3.SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            string trouble = SDL3.SDL_GetError() ?? "";
            SystemLibraries.Demand("libX11.so.6", "libXext.so.6");
            throw new InvalidOperationException($"There is no screen to open a window on: {trouble}");
        }
        X11Errors.Hear();
        OpenGlSurface.Prepare();
        (SDL_Rect place, Filling filling) = WindowPlace.Find();
        const SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        _window = SDL3.SDL_CreateWindow(title, place.w, place.h, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        bool isAnnounced = announce is null || AnnounceInMemory(announce);
        IWindowSurface? surface = _window is null ? null : OpenGlSurface.TryCreate(_window);
        if (surface is null)
        {
            EngineLog.Warning("There is no OpenGL here; pictures are drawn in memory.");
            if (_window is not null)
                SDL3.SDL_DestroyWindow(_window);
            _window = SDL3.SDL_CreateWindow(title, place.w, place.h, flags);
            if (_window is null)
                throw new InvalidOperationException($"The window can't be opened: {SDL3.SDL_GetError()}");
            surface = new MemorySurface(_window);
            // The first picture was lost with the first window.
            isAnnounced = announce is null;
        }
        _surface = surface;
        _place = WindowPlace.Put(_window, place);
        SDL3.SDL_SetWindowMinimumSize(_window, Math.Min(_place.w, WindowPlace.SmallestWidth), Math.Min(_place.h, WindowPlace.SmallestHeight));
        if (filling == Filling.Maximised)
            SDL3.SDL_MaximizeWindow(_window);
        else if (filling == Filling.FullScreen)
            SDL3.SDL_SetWindowFullscreen(_window, true);
        _wakeUp = (uint)SDL3.SDL_RegisterEvents(1);
        if (!isAnnounced && BeginDrawing() is { } canvas)
        {
            announce!(canvas, Size);
            EndDrawing();
            AnnouncedAt = DateTime.UtcNow;
        }
    }

    /// <summary>When the first picture was shown.</summary>
    public DateTime AnnouncedAt { get; private set; }

    public SKSizeI Size
    {
        get
        {
            int width, height;
            SDL3.SDL_GetWindowSizeInPixels(_window, &width, &height);
            return new(width, height);
        }
    }

    public bool IsMinimised => Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);

    public bool WantsText
    {
        set
        {
            if (value)
                SDL3.SDL_StartTextInput(_window);
            else
                SDL3.SDL_StopTextInput(_window);
        }
    }

    public Cursor Cursor
    {
        set
        {
            if (!_cursors.TryGetValue(value, out nint cursor))
            {
                _cursors[value] = cursor = (nint)SDL3.SDL_CreateSystemCursor(value switch
                {
                    Cursor.Hand => SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER,
                    Cursor.Bar => SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT,
                    _ => SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT,
                });
            }
            SDL3.SDL_SetCursor((SDL_Cursor*)cursor);
        }
    }

    /// <summary>The window's icon.</summary>
    public SKBitmap Icon
    {
        set
        {
            using SKBitmap picture = value.Copy(SKColorType.Bgra8888);
            SDL_Surface* surface = SDL3.SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, picture.GetPixels(), picture.RowBytes);
            SDL3.SDL_SetWindowIcon(_window, surface);
            SDL3.SDL_DestroySurface(surface);
        }
    }

    public Area TypingAt
    {
        set
        {
            float density = SDL3.SDL_GetWindowPixelDensity(_window);
            SDL_Rect place = new()
            {
                x = (int)(value.Left / density),
                y = (int)(value.Top / density),
                w = (int)(value.Width / density),
                h = (int)(value.Height / density),
            };
            SDL3.SDL_SetTextInputArea(_window, &place, 0);
        }
    }

    public string Clipboard
    {
        get => SDL3.SDL_GetClipboardText() ?? "";
        set => SDL3.SDL_SetClipboardText(value);
    }

    public bool Open(Uri address) => SDL3.SDL_OpenURL(address.AbsoluteUri);

    public GraphicsMemory GraphicsMemory => _surface.Memory;

    public SKCanvas? BeginDrawing() => _surface.Begin(Size);

    public void EndDrawing() => _surface.Show();

    private bool IsFullScreen => Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);

    /// <summary>Brings the window to the front.</summary>
    public void ComeForward()
    {
        if (IsMinimised)
            SDL3.SDL_RestoreWindow(_window);
        SDL3.SDL_RaiseWindow(_window);
    }

    /// <summary>
    /// Runs the stage until the window is closed or the stage quits: sixty frames a second while something moves, and only the frames
    /// that are needed otherwise.
    /// </summary>
    public void Run(Stage stage)
    {
        MainThread.WorkArrived += WakeUp;
        Stopwatch clock = Stopwatch.StartNew();
        _stepped = TimeSpan.Zero;
        while (!stage.Quitting.IsCancellationRequested)
        {
            Step(stage, clock);
            Listen(stage, clock, due: _stepped + (IsMinimised ? _minimisedFrameTime : stage.IsMoving ? _frameTime : stage.Rest));
            if (_closing)
                stage.Quit();
        }
        MainThread.WorkArrived -= WakeUp;
        NotePlace();
        WindowPlace.Keep(_place, IsFullScreen ? Filling.FullScreen : Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) ? Filling.Maximised : Filling.None);
    }

    public void Dispose()
    {
        // Another thread may still be waking the loop. Waits for it, and keeps others from starting to.
        SpinWait.SpinUntil(() => Interlocked.CompareExchange(ref _waking, 1, 0) == 0);
        _surface.Dispose();
        foreach (nint cursor in _cursors.Values)
            SDL3.SDL_DestroyCursor((SDL_Cursor*)cursor);
        SDL3.SDL_DestroyWindow(_window);
        SDL3.SDL_Quit();
    }

    /// <summary>
    /// Shows the first picture before OpenGL is ready, which takes several times as long as opening the window. False when the window
    /// doesn't support both.
    /// </summary>
    private bool AnnounceInMemory(Action<SKCanvas, SKSizeI> announce)
    {
        if (_window is null || SDL3.SDL_GetCurrentVideoDriver() != "x11")
            return false;
        SDL3.SDL_SetHint(SDL3.SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        using (MemorySurface memory = new(_window))
        {
            if (memory.Begin(Size) is not { } canvas)
                return false;
            announce(canvas, Size);
            memory.Show();
        }
        AnnouncedAt = DateTime.UtcNow;
        return SDL3.SDL_DestroyWindowSurface(_window);
    }

    private void WakeUp()
    {
        if (Interlocked.Increment(ref _waking) > 1)
            return;
        int heard;
        do
        {
            heard = Volatile.Read(ref _waking);
            SDL_Event wake = default;
            wake.type = _wakeUp;
            SDL3.SDL_PushEvent(&wake);
        }
        while (Interlocked.Add(ref _waking, -heard) > 0);
    }

    private void Step(Stage stage, Stopwatch clock)
    {
        TimeSpan now = clock.Elapsed;
        stage.Step(now - _stepped);
        _stepped = now;
    }

    /// <summary>
    /// Sleeps until the next frame is due. Work from other threads starts it at once. Input starts it only a frame's time after the
    /// last one, because some mice report a thousand moves a second.
    /// </summary>
    private void Listen(Stage stage, Stopwatch clock, TimeSpan due)
    {
        SDL_Event report = default;
        TimeSpan soonest = _stepped + _frameTime;
        _hasWork = false;
        while (!_hasWork && !_closing)
        {
            int milliseconds = Math.Max(0, (int)Math.Ceiling((due - clock.Elapsed).TotalMilliseconds));
            if (!SDL3.SDL_WaitEventTimeout(&report, milliseconds))
                return;
            // The time that the stage has slept gets a frame of its own, before the input. Otherwise what the input starts, such as a
            // gliding list, would jump ahead by that time.
            if (soonest < due && soonest < clock.Elapsed && report.type != _wakeUp)
                Step(stage, clock);
            do Hear(stage, report);
            while (SDL3.SDL_PollEvent(&report));
            if (soonest < due)
                due = soonest;
        }
    }

    private void Hear(Stage stage, in SDL_Event report)
    {
        _hasWork |= report.type == _wakeUp;
        float density = SDL3.SDL_GetWindowPixelDensity(_window);
        switch ((SDL_EventType)report.type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                _closing = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                stage.Root.Redraw();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED:
            case SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
                NotePlace();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                SDL3.SDL_DisableScreenSaver();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                SDL3.SDL_EnableScreenSaver();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                _missesPress = IsLeftDown(SDL3.SDL_GetMouseState(null, null)) && !IsLeftDown(SDL3.SDL_GetGlobalMouseState(null, null));
                break;
            // A finger that isn't pressing has no pointer.
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when report.motion.which == SDL3.SDL_TOUCH_MOUSEID && report.motion.state == 0: break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                if (_missesPress && IsLeftDown(SDL3.SDL_GetGlobalMouseState(null, null)))
                    MakeUpForPress(stage, report.motion.x * density, report.motion.y * density);
                stage.Input.PointerMoved(report.motion.x * density, report.motion.y * density);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when report.button.button == SDL3.SDL_BUTTON_LEFT && report.button.timestamp < _releasedAt + Bounce: break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when report.button.button == SDL3.SDL_BUTTON_LEFT:
                stage.Input.PointerPressed(report.button.x * density, report.button.y * density, SdlKeys.ToModifiers(SDL3.SDL_GetModState()));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when report.button.button == SDL3.SDL_BUTTON_X1:
                stage.Input.KeyDown(Key.Back, KeyModifiers.None);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when report.button.button == SDL3.SDL_BUTTON_LEFT:
                _releasedAt = report.button.timestamp;
                if (_missesPress)
                    MakeUpForPress(stage, report.button.x * density, report.button.y * density);
                stage.Input.PointerReleased(report.button.x * density, report.button.y * density);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP
                when report.button.button is SDL3.SDL_BUTTON_MIDDLE or SDL3.SDL_BUTTON_RIGHT:
                PointerButton button = report.button.button == SDL3.SDL_BUTTON_RIGHT ? PointerButton.Right : PointerButton.Middle;
                stage.Input.OtherButtonChanged(button, report.button.down, report.button.x * density, report.button.y * density);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                stage.Input.WheelTurned(-report.wheel.x, report.wheel.y, SdlKeys.ToModifiers(SDL3.SDL_GetModState()));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when FillsScreen(report.key):
                if (!report.key.repeat)
                    SDL3.SDL_SetWindowFullscreen(_window, !IsFullScreen);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                stage.Input.KeyDown(SdlKeys.ToKey(report.key.key), SdlKeys.ToModifiers(report.key.mod), report.key.repeat);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                stage.Input.TextTyped(Marshal.PtrToStringUTF8((nint)report.text.text) ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                stage.Input.TextComposing(Marshal.PtrToStringUTF8((nint)report.edit.text) ?? "", report.edit.start);
                break;
        }
    }

    private void MakeUpForPress(Stage stage, float x, float y)
    {
        _missesPress = false;
        stage.Input.PointerPressed(x, y);
    }

    private static bool IsLeftDown(SDL_MouseButtonFlags buttons) => (buttons & SDL_MouseButtonFlags.SDL_BUTTON_LMASK) != 0;

    /// <summary>Remembers the place of the window. Not while it is maximised, because its normal size must be kept.</summary>
    private void NotePlace()
    {
        if (Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN))
            return;
        int x, y, width, height;
        SDL3.SDL_GetWindowPosition(_window, &x, &y);
        SDL3.SDL_GetWindowSize(_window, &width, &height);
        _place = new SDL_Rect { x = x, y = y, w = width, h = height };
    }

    private bool Has(SDL_WindowFlags flags) => (SDL3.SDL_GetWindowFlags(_window) & flags) != 0;

    private static bool FillsScreen(in SDL_KeyboardEvent key) =>
        key.key == SDL_Keycode.SDLK_F11 || (key.key == SDL_Keycode.SDLK_RETURN && (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0);
}
