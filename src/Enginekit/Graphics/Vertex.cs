using System.Numerics;

namespace Enginekit;

/// <summary>
/// A corner of a mesh or quad in its item's own space. The colour is premultiplied; alpha 0 adds light. Texture rows
/// count from the top, 0..1.
/// </summary>
public record struct Vertex(Vector3 Position, Vector2 Uv, Color32 Color);
