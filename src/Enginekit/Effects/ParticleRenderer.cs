/*
 * Turns the state of a particle system into rectangles and ribbons. Trails are drawn before the
 * particles, so they lie beneath them. Size, colour and path are asked of the system, which has
 * already worked out the motion; nothing here changes a particle. For trails, Ribbon gets a Look
 * that answers how wide and which colour the ribbon is at each point.
 */
using System.Numerics;

namespace Enginekit;

public enum ParticleMode
{
    Flat,

    /// <summary>Turned to the direction of flight, and stretched by the speed.</summary>
    Stretched,

    /// <summary>Only trails are drawn.</summary>
    None,
}

/// <summary>Draws the particles of the <see cref="ParticleSystem"/> on the same item.</summary>
public sealed class ParticleRenderer : Renderer
{
    private static readonly Rect Plain = new(-0.5f, -0.5f, 1, 1);
    private static readonly Vector4 WholePage = new(0, 0, 1, 1);

    private ParticleSystem? _system;

    [field: Data] public ParticleMode Mode { get; set; }

    /// <summary>Each particle shows one of them. Without any it shows the material's picture, or a plain square.</summary>
    [field: Data] public Sprite[] Sprites { get; set; } = [];

    /// <summary>Adds light instead of covering.</summary>
    [field: Data] public bool Additive { get; set; }

    /// <summary>How much longer a stretched particle gets with each unit a second, as a part of its size.</summary>
    [field: Data] public float VelocityScale { get; set; }

    [field: Data] public Material? TrailMaterial { get; set; }

    /// <summary>Laid along the trails.</summary>
    [field: Data] public Sprite? TrailSprite { get; set; }

    internal override void Draw(Painter painter)
    {
        _system ??= Item.Get<ParticleSystem>();
        if (_system.Live() is not { Particles.Length: > 0 } system)
            return;
        if (system.trails.Enabled)
            DrawTrails(painter, system);
        if (Mode != ParticleMode.None)
            DrawParticles(painter, system);
    }

    private void DrawParticles(Painter painter, ParticleSystem system)
    {
        var place = system.Place;
        Texture? page = null;
        // Set before the loop, since particles without a sprite never reach the call inside it.
        painter.Use(SharedMaterial, Override);
        foreach (ref readonly var p in system.Particles)
        {
            // Chance is fixed at birth, so a particle keeps its sprite. The factor makes close
            // chances pick different ones: of 3 sprites, 0.5 gives 498 % 3 = 0 and 0.501 gives 499
            // % 3 = 1.
            var sprite = Sprites.Length == 0 ? null : Sprites[(int)(p.Chance * 997) % Sprites.Length].Live();
            if (Sprites.Length > 0 && (sprite == null || sprite.Texture == null))
                continue; // its atlas has been unloaded
            // Only a change of texture needs another call, so neighbours from the same page share
            // one.
            if (sprite != null && !ReferenceEquals(sprite.Texture, page))
                painter.Use(SharedMaterial, Override, page = sprite.Texture);
            var size = system.SizeOf(p);
            var (sin, cos) = MathF.SinCos(p.Rotation * (MathF.PI / 180));
            var longer = 1f;
            if (Mode == ParticleMode.Stretched && p.Heading.LengthSquared() > 0)
            {
                // The heading divided by its length holds the cosine and sine of its angle, so the
                // particle's own rotation is ignored here. A speed of 5 with a VelocityScale of
                // 0.1 makes it 1.5 times as long.
                var speed = p.Heading.Length();
                cos = p.Heading.X / speed;
                sin = p.Heading.Y / speed;
                longer = 1 + speed * VelocityScale;
            }
            // Brings the longer side to the wanted size: 64 by 32 at size 10 becomes 10 by 5. The
            // plain square measures 1 already.
            if (sprite != null)
                size /= MathF.Max(sprite.Size.X, sprite.Size.Y);
            // The rows are the picture's x axis, its y axis, the depth and the position. Vectors
            // are multiplied from the left, so "own * place" applies the particle's matrix first.
            var own = new Matrix4x4(
                cos * size * longer, sin * size * longer, 0, 0,
                -sin * size, cos * size, 0, 0,
                0, 0, 1, 0,
                p.Position.X, p.Position.Y, p.Position.Z, 1);
            painter.Rectangle(own * place, sprite?.LocalRect ?? Plain, sprite?.Uv ?? WholePage, Lit(system.ColorOf(p)));
        }
    }

    private void DrawTrails(Painter painter, ParticleSystem system)
    {
        var sprite = TrailSprite.Live();
        painter.Use(TrailMaterial, Override, sprite?.Texture);
        var particles = system.Particles;
        for (var i = 0; i < particles.Length; i++)
        {
            ref readonly var p = ref particles[i];
            Ribbon.Draw(
                painter, system.WayOf(i), p.Position, system.Clock, system.trails.Lifetime,
                new Look(this, system, p), system.Place, sprite?.Uv ?? WholePage);
        }
    }

    /// <summary>
    /// In premultiplied colours alpha says how much of the background is covered, so alpha 0 beside
    /// unchanged colour only adds light.
    /// </summary>
    private Color32 Lit(Color color) => Additive ? color.Premultiplied() with { A = 0 } : color.Premultiplied();

    private readonly struct Look(ParticleRenderer renderer, ParticleSystem system, in Particle p) : IRibbonLook
    {
        /// <summary>
        /// Worked out once per ribbon, since only the share along the trail differs between its
        /// points.
        /// </summary>
        private readonly float _size = system.SizeOf(p), _chance = p.Chance;
        private readonly Color _color = system.ColorOf(p) * system.trails.ColorOverLifetime.At(p.Share, p.Chance);

        public float WidthAt(float share) => _size * system.trails.WidthOverTrail.At(share, _chance);
        public Color32 ColorAt(float share) => renderer.Lit(_color * system.trails.ColorOverTrail.At(share, _chance));
    }
}
