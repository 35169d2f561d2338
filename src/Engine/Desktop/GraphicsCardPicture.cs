using System.Runtime.InteropServices;
using SDL;

namespace Honeymoor.Engine;

/// <summary>Draws with the graphics card, through OpenGL.</summary>
internal sealed unsafe class GraphicsCardPicture : WindowPicture
{
    private const uint Rgba8 = 0x8058;
    private const int StencilBits = 8;
    private const uint RendererName = 0x1F01;

    /// <summary>Names under which systems imitate a graphics card. Drawing without one is half as much work for the processor.</summary>
    private static readonly string[] Imitations = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "GDI Generic", "Basic Render", "Software"];

    private readonly SDL_GLContextState* _gl;
    private readonly GRGlInterface _functions;
    private readonly GRContext _context;
    private GRBackendRenderTarget? _target;

    private GraphicsCardPicture(SDL_Window* window, SDL_GLContextState* gl, GRGlInterface functions, GRContext context)
    {
        Window = window;
        _gl = gl;
        _functions = functions;
        _context = context;
    }

    public override string Description => "OpenGL";

    /// <summary>To be called before the window is made.</summary>
    public static void AskForContext()
    {
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL3.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, StencilBits);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
    }

    /// <summary>None when the machine has no usable OpenGL, or only an imitation of it.</summary>
    public static GraphicsCardPicture? TryCreate(SDL_Window* window)
    {
        var gl = SDL3.SDL_GL_CreateContext(window);
        if (gl is null) return null;
        // The frame rate is held by the host; waiting for a hidden window's display would stop the game.
        SDL3.SDL_GL_SetSwapInterval(0);
        // Asking for the functions of EGL crashes some drivers, and nothing here needs them.
        var functions = IsImitation()
            ? null
            : GRGlInterface.CreateOpenGl(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL3.SDL_GL_GetProcAddress(name));
        var context = functions is null ? null : GRContext.CreateGl(functions);
        if (context is not null) return new GraphicsCardPicture(window, gl, functions!, context);
        functions?.Dispose();
        SDL3.SDL_GL_DestroyContext(gl);
        return null;
    }

    public override void Show()
    {
        _context.Flush();
        SDL3.SDL_GL_SwapWindow(Window);
    }

    public override void Dispose()
    {
        base.Dispose();
        _target?.Dispose();
        _context.Dispose();
        _functions.Dispose();
        SDL3.SDL_GL_DestroyContext(_gl);
    }

    protected override SKSurface? Prepare(SKSurface? old, int width, int height)
    {
        if (old is not null && _target is { } target && target.Width == width && target.Height == height) return old;
        old?.Dispose();
        _target?.Dispose();
        _target = new GRBackendRenderTarget(width, height, 0, StencilBits, new GRGlFramebufferInfo(0, Rgba8));
        return SKSurface.Create(_context, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    private static bool IsImitation()
    {
        var getString = (delegate* unmanaged[Cdecl]<uint, byte*>)SDL3.SDL_GL_GetProcAddress("glGetString"u8);
        var name = getString is null ? "" : Marshal.PtrToStringUTF8((nint)getString(RendererName)) ?? "";
        return Array.Exists(Imitations, imitation => name.Contains(imitation, StringComparison.OrdinalIgnoreCase));
    }
}
