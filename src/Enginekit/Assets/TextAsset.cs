/*
 * Holds a resource's bytes and decodes them as UTF-8 when the text is first asked for.
 */
using System.Text;

namespace Enginekit;

/// <summary>A text or plain bytes among the resources.</summary>
public sealed class TextAsset : SceneObject
{
    private string? _text;

    internal TextAsset(string name, byte[] bytes)
    {
        Name = name;
        Bytes = bytes;
    }

    public byte[] Bytes { get; }

    /// <summary>
    /// Skips a leading byte order mark, which would otherwise become the first character.
    /// </summary>
    public string Text => _text ??= Encoding.UTF8.GetString(Bytes.AsSpan(Bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? 3 : 0));
}
