using Enginekit.Platform;

namespace Enginekit;

/// <summary>A text field that can be typed into.</summary>
internal interface ITextField
{
    void Type(string text, IReadOnlyList<int> keys);

    /// <summary>Another field, or none, has the keyboard now.</summary>
    void LoseFocus();
}

/// <summary>The one text field of both toolkits that gets what is typed.</summary>
internal static class TextFocus
{
    private static ITextField? _current;

    public static ITextField? Current
    {
        get => _current;
        set
        {
            if (ReferenceEquals(_current, value))
                return;
            var before = _current;
            _current = value;
            before?.LoseFocus();
        }
    }

    public static void Type(InputSnapshot input)
    {
        if (_current != null && (input.Typed.Length > 0 || input.KeysDown.Count > 0))
            _current.Type(input.Typed, input.KeysDown);
    }
}
