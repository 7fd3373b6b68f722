using Enginekit.Platform;

namespace Enginekit;

/// <summary>A text field that can be typed into.</summary>
internal interface ITextField
{
    bool IsSelected { set; }

    void Type(string text, IReadOnlyList<int> keys);

    /// <summary>Another field, or none, has the keyboard now.</summary>
    void LoseFocus();
}

/// <summary>The one text field of both toolkits that gets what is typed.</summary>
public static class TextFocus
{
    private static ITextField? _current;

    internal static ITextField? Current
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

    /// <summary>Gives the keyboard to the next of the fields below this item, if one of them has it.</summary>
    public static void GoOn(SceneItem within)
    {
        List<ITextField> fields = [];
        within.GetAllInChildren(fields, inactive: false);
        if (_current != null && fields.IndexOf(_current) is >= 0 and var at)
            fields[(at + 1) % fields.Count].IsSelected = true;
    }

    /// <summary>Takes the keyboard from the field that has it.</summary>
    public static void Drop() => Current = null;

    internal static void Type(InputSnapshot input)
    {
        if (_current != null && (input.Typed.Length > 0 || input.KeysDown.Count > 0))
            _current.Type(input.Typed, input.KeysDown);
    }
}
