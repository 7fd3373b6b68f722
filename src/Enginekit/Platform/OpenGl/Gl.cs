/*
 * Looks up the driver's functions by name while the object is constructed and keeps their
 * addresses as unmanaged function pointers, next to the numbers that they take as arguments. The
 * context must be current by then, and the addresses are used only with it. GlCard shares its
 * instance with GlPrograms, and both call the fields like methods. OpenGL keeps bindings and
 * settings until they are replaced, so the order of calls matters.
 */
namespace Enginekit.Platform.OpenGl;

/// <summary>The functions and numbers of OpenGL 3.3 that we use.</summary>
/// <param name="find">Returns the address of a function in the current context.</param>
internal sealed unsafe class Gl(Func<string, nint> find)
{
    /// <summary>
    /// One and OneMinusSourceAlpha together blend premultiplied colours: a channel of 128 with
    /// alpha 128 over 255 gives 128 + 255 * (1 - 128 / 255) = 255.
    /// </summary>
    public const uint Triangles = 4, One = 1, OneMinusSourceAlpha = 0x303, Blend = 0xBE2, ColorBufferBit = 0x4000;
    /// <summary>
    /// Rgba serves both as the format that the card keeps and as the order of the given channels;
    /// Bgra is only such an order, while Rg8 and Rgba32F are only kept formats.
    /// </summary>
    public const uint UnsignedByte = 0x1401, UnsignedInt = 0x1405, Float = 0x1406,
        Rgba = 0x1908, Bgra = 0x80E1, Rg8 = 0x822B, Rgba32F = 0x8814;
    /// <summary>
    /// Texture units are numbered upwards from Texture0, so slot 3 is Texture0 + 3. MaxLevel is the
    /// index of the last level, not their count: a texture with one level needs 0.
    /// </summary>
    public const uint Texture2D = 0xDE1, Texture0 = 0x84C0, MaxLevel = 0x813D, MinLod = 0x813A,
        MaxLod = 0x813B, MagFilter = 0x2800, MinFilter = 0x2801, WrapS = 0x2802, WrapT = 0x2803;
    /// <summary>
    /// Nearest and Linear read the largest level only. LinearMipmapNearest picks one level, so a
    /// sampler whose MinLod and MaxLod are both 2 reads level 2 alone.
    /// </summary>
    public const uint Nearest = 0x2600, Linear = 0x2601, LinearMipmapNearest = 0x2701, LinearMipmapLinear = 0x2703, ClampToEdge = 0x812F;
    public const uint ArrayBuffer = 0x8892, ElementArrayBuffer = 0x8893, StreamDraw = 0x88E0;
    /// <summary>
    /// Binding to Framebuffer replaces both the draw and the read binding; a copy between two
    /// framebuffers has to set them separately.
    /// </summary>
    public const uint Framebuffer = 0x8D40, DrawFramebuffer = 0x8CA9, ReadFramebuffer = 0x8CA8, ColorAttachment = 0x8CE0;
    public const uint FragmentShader = 0x8B30, VertexShader = 0x8B31, LinkStatus = 0x8B82;

    /// <summary>
    /// The types are written twice, in the field and in the cast, and must match the C function in
    /// size and order, because nothing checks them when the address is called.
    /// </summary>
    public readonly delegate* unmanaged<uint, void> ActiveTexture = (delegate* unmanaged<uint, void>)find("glActiveTexture");
    public readonly delegate* unmanaged<uint, uint, void> AttachShader = (delegate* unmanaged<uint, uint, void>)find("glAttachShader");
    public readonly delegate* unmanaged<uint, uint, void> BindBuffer = (delegate* unmanaged<uint, uint, void>)find("glBindBuffer");
    public readonly delegate* unmanaged<uint, uint, void> BindFramebuffer =
        (delegate* unmanaged<uint, uint, void>)find("glBindFramebuffer");
    /// <summary>
    /// Takes the plain slot number, without Texture0. A bound sampler's filters and wrapping
    /// override the texture's own.
    /// </summary>
    public readonly delegate* unmanaged<uint, uint, void> BindSampler = (delegate* unmanaged<uint, uint, void>)find("glBindSampler");
    /// <summary>
    /// Acts on the unit that ActiveTexture chose last, so that call has to come first.
    /// </summary>
    public readonly delegate* unmanaged<uint, uint, void> BindTexture = (delegate* unmanaged<uint, uint, void>)find("glBindTexture");
    public readonly delegate* unmanaged<uint, void> BindVertexArray = (delegate* unmanaged<uint, void>)find("glBindVertexArray");
    public readonly delegate* unmanaged<uint, uint, void> BlendFunc = (delegate* unmanaged<uint, uint, void>)find("glBlendFunc");
    /// <summary>
    /// Takes two corners of the source, then two of the target. Swapping the target's vertical ones
    /// turns the picture over: 0, height, width, 0 puts the sheet's first row at the top of the
    /// window.
    /// </summary>
    public readonly delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> BlitFramebuffer =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)find("glBlitFramebuffer");
    /// <summary>
    /// The size is in bytes. Each call gives the bound buffer new storage, so draws that were
    /// already issued keep their old data.
    /// </summary>
    public readonly delegate* unmanaged<uint, nint, void*, uint, void> BufferData =
        (delegate* unmanaged<uint, nint, void*, uint, void>)find("glBufferData");
    public readonly delegate* unmanaged<uint, void> Clear = (delegate* unmanaged<uint, void>)find("glClear");
    public readonly delegate* unmanaged<float, float, float, float, void> ClearColor =
        (delegate* unmanaged<float, float, float, float, void>)find("glClearColor");
    public readonly delegate* unmanaged<uint, void> CompileShader = (delegate* unmanaged<uint, void>)find("glCompileShader");
    public readonly delegate* unmanaged<uint> CreateProgram = (delegate* unmanaged<uint>)find("glCreateProgram");
    public readonly delegate* unmanaged<uint, uint> CreateShader = (delegate* unmanaged<uint, uint>)find("glCreateShader");
    public readonly delegate* unmanaged<int, uint*, void> DeleteFramebuffers =
        (delegate* unmanaged<int, uint*, void>)find("glDeleteFramebuffers");
    public readonly delegate* unmanaged<uint, void> DeleteShader = (delegate* unmanaged<uint, void>)find("glDeleteShader");
    /// <summary>
    /// Names that are 0 are ignored, which lets GlCard.Resize drop its sheet before there is one.
    /// </summary>
    public readonly delegate* unmanaged<int, uint*, void> DeleteTextures = (delegate* unmanaged<int, uint*, void>)find("glDeleteTextures");
    public readonly delegate* unmanaged<uint, void> Disable = (delegate* unmanaged<uint, void>)find("glDisable");
    /// <summary>
    /// With an element buffer bound, the last argument is an offset in bytes rather than an
    /// address: the index at 6 starts at 24.
    /// </summary>
    public readonly delegate* unmanaged<uint, int, uint, nint, void> DrawElements =
        (delegate* unmanaged<uint, int, uint, nint, void>)find("glDrawElements");
    public readonly delegate* unmanaged<uint, void> Enable = (delegate* unmanaged<uint, void>)find("glEnable");
    public readonly delegate* unmanaged<uint, void> EnableVertexAttribArray =
        (delegate* unmanaged<uint, void>)find("glEnableVertexAttribArray");
    public readonly delegate* unmanaged<uint, uint, uint, uint, int, void> FramebufferTexture2D =
        (delegate* unmanaged<uint, uint, uint, uint, int, void>)find("glFramebufferTexture2D");
    public readonly delegate* unmanaged<int, uint*, void> GenBuffers = (delegate* unmanaged<int, uint*, void>)find("glGenBuffers");
    public readonly delegate* unmanaged<int, uint*, void> GenFramebuffers =
        (delegate* unmanaged<int, uint*, void>)find("glGenFramebuffers");
    public readonly delegate* unmanaged<int, uint*, void> GenSamplers = (delegate* unmanaged<int, uint*, void>)find("glGenSamplers");
    public readonly delegate* unmanaged<int, uint*, void> GenTextures = (delegate* unmanaged<int, uint*, void>)find("glGenTextures");
    public readonly delegate* unmanaged<int, uint*, void> GenVertexArrays =
        (delegate* unmanaged<int, uint*, void>)find("glGenVertexArrays");
    public readonly delegate* unmanaged<uint, int, int*, byte*, void> GetProgramInfoLog =
        (delegate* unmanaged<uint, int, int*, byte*, void>)find("glGetProgramInfoLog");
    public readonly delegate* unmanaged<uint, uint, int*, void> GetProgramiv =
        (delegate* unmanaged<uint, uint, int*, void>)find("glGetProgramiv");
    /// <summary>
    /// Returns -1 for a name that the linked program doesn't use, and Uniform1i ignores that
    /// location.
    /// </summary>
    public readonly delegate* unmanaged<uint, byte*, int> GetUniformLocation =
        (delegate* unmanaged<uint, byte*, int>)find("glGetUniformLocation");
    public readonly delegate* unmanaged<uint, void> LinkProgram = (delegate* unmanaged<uint, void>)find("glLinkProgram");
    public readonly delegate* unmanaged<int, int, int, int, uint, uint, void*, void> ReadPixels =
        (delegate* unmanaged<int, int, int, int, uint, uint, void*, void>)find("glReadPixels");
    /// <summary>
    /// The C function takes a signed value. The same 32 bits are declared unsigned here, so that
    /// the constants pass without a cast; TexParameteri needs one.
    /// </summary>
    public readonly delegate* unmanaged<uint, uint, uint, void> SamplerParameteri =
        (delegate* unmanaged<uint, uint, uint, void>)find("glSamplerParameteri");
    public readonly delegate* unmanaged<uint, int, byte**, int*, void> ShaderSource =
        (delegate* unmanaged<uint, int, byte**, int*, void>)find("glShaderSource");
    /// <summary>
    /// Null pixels only reserve the room, with undefined content. TexSubImage2D then fills parts of
    /// it without changing its size.
    /// </summary>
    public readonly delegate* unmanaged<uint, int, uint, int, int, int, uint, uint, void*, void> TexImage2D =
        (delegate* unmanaged<uint, int, uint, int, int, int, uint, uint, void*, void>)find("glTexImage2D");
    public readonly delegate* unmanaged<uint, uint, int, void> TexParameteri =
        (delegate* unmanaged<uint, uint, int, void>)find("glTexParameteri");
    public readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexSubImage2D =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)find("glTexSubImage2D");
    public readonly delegate* unmanaged<int, int, void> Uniform1i = (delegate* unmanaged<int, int, void>)find("glUniform1i");
    public readonly delegate* unmanaged<uint, void> UseProgram = (delegate* unmanaged<uint, void>)find("glUseProgram");
    /// <summary>
    /// The byte is OpenGL's one-byte boolean: 1 maps whole numbers to the range from 0 to 1, and 0
    /// keeps their value.
    /// </summary>
    public readonly delegate* unmanaged<uint, int, uint, byte, int, nint, void> VertexAttribPointer =
        (delegate* unmanaged<uint, int, uint, byte, int, nint, void>)find("glVertexAttribPointer");
    public readonly delegate* unmanaged<int, int, int, int, void> Viewport =
        (delegate* unmanaged<int, int, int, int, void>)find("glViewport");
}
