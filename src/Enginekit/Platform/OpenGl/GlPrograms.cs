/*
 * Chooses the shader program for each draw call, building it from embedded sources when its
 * combination of branches and effect first occurs. GlCard.Draw calls Use, which finds the program
 * by a key or has Make assemble, link and prepare it. The programs are kept as long as the object,
 * and belong to the context of its Gl.
 */
using System.Text;

namespace Enginekit.Platform.OpenGl;

/// <summary>The one shader with the branches that a call needs; each choice is compiled at its first use.</summary>
internal sealed unsafe class GlPrograms(Gl gl)
{
    /// <summary>
    /// Blending is card state and the effect has its own number, so neither flag makes another
    /// program.
    /// </summary>
    private const Needs All = Needs.Picture | Needs.Glyphs | Needs.Shades;

    private static readonly Needs[] Branches = [Needs.Picture, Needs.Glyphs, Needs.Shades];
    /// <summary>
    /// The position is the texture slot, so the order must match the slot constants in GlCard.
    /// </summary>
    private static readonly string[] Samplers = ["picture", "glyphs", "pattern", "rows"];

    private readonly Dictionary<int, uint> _programs = [];
    /// <summary>
    /// Spares repeated switches; it stays right only while no other code calls UseProgram.
    /// </summary>
    private uint _used;

    public void Use(Needs needs, byte effect)
    {
        // Picture, Shades and Blending with effect 2 give (1 | 4) | 2 << 8 = 517; Blending is
        // masked out.
        var key = (int)(needs & All) | effect << 8;
        if (!_programs.TryGetValue(key, out var program))
            _programs[key] = program = Make(needs, effect);
        if (program != _used)
            gl.UseProgram(_used = program);
    }

    private static string Source(string name)
    {
        using var text = new StreamReader(typeof(GlPrograms).Assembly.GetManifestResourceStream(name)!);
        return text.ReadToEnd();
    }

    private uint Make(Needs needs, byte effect)
    {
        var defines = Branches.Where(branch => needs.HasFlag(branch)).Select(branch => $"#define {branch.ToString().ToUpperInvariant()}\n");
        // GLSL wants the version before all else, and the defines must precede the sources that
        // test them.
        var head = $"#version 330\n{string.Concat(defines)}{(effect == 0 ? "" : $"#define EFFECT {effect}\n")}{Source("common.glsl")}";
        var program = gl.CreateProgram();
        Attach(program, Gl.VertexShader, head + Source("vertex.glsl"));
        Attach(program, Gl.FragmentShader, head + Source("fragment.glsl"));
        Link(program);
        // Uniform1i writes to the program in use, so this has to come before the loop.
        gl.UseProgram(program);
        for (var slot = 0; slot < Samplers.Length; slot++)
        {
            fixed (byte* name = Encoding.ASCII.GetBytes(Samplers[slot] + '\0'))
                gl.Uniform1i(gl.GetUniformLocation(program, name), slot);
        }
        return program;
    }

    private void Attach(uint program, uint kind, string source)
    {
        var shader = gl.CreateShader(kind);
        fixed (byte* text = Encoding.ASCII.GetBytes(source + '\0'))
            gl.ShaderSource(shader, 1, &text, null);
        // A failed compilation isn't reported here; it makes the linking fail, and Link throws.
        gl.CompileShader(shader);
        gl.AttachShader(program, shader);
        gl.DeleteShader(shader); // it stays as long as the program
    }

    private void Link(uint program)
    {
        const int room = 1024;
        int linked, length;
        gl.LinkProgram(program);
        gl.GetProgramiv(program, Gl.LinkStatus, &linked);
        if (linked != 0)
            return;
        var said = stackalloc byte[room];
        // The length leaves out the closing zero, so at most 1023 bytes of the message are shown.
        gl.GetProgramInfoLog(program, room, &length, said);
        throw new PlatformNotSupportedException($"The graphics driver refuses the shader: {Encoding.UTF8.GetString(said, length)}");
    }
}
