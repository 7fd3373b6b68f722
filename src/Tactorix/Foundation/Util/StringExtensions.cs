/*
 * Adds two shortcuts to strings; IsNullOrEmpty may be called on null, and a false result tells the
 * compiler that the target is not null.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tactorix.Foundation.Util;

public static class StringExtensions
{
    public static bool IsNullOrEmpty([NotNullWhen(false)] this string? target) => string.IsNullOrEmpty(target);

    /// <summary>Replaces only the first occurrence.</summary>
    public static string ReplaceFirst(this string text, string oldStr, string newStr)
    {
        // Ordinal search compares exact characters; an empty oldStr is found at 0, which puts
        // newStr in front.
        var at = text.IndexOf(oldStr, StringComparison.Ordinal);
        return at < 0 ? text : text[..at] + newStr + text[(at + oldStr.Length)..];
    }
}
