using System.Text;
using Tactorix.Config.Texts;

namespace Tactorix.Ui.Framework.Labels;

/// <summary>Shows the label on its item in capitals.</summary>
/// <remarks>Not used yet. For headlines in capitals.</remarks>
public sealed class LabelCapitaliser : SceneNodeExt
{
    private bool _capitalizing;

    /// <summary>Converts the text to capitals. Markup in square brackets stays as it is.</summary>
    public void TryCapitalize()
    {
        if (_capitalizing || Get<LabelWidget>() is not { } label)
            return;
        _capitalizing = true; // the new text may call this again
        try
        {
            Localization.Localize(label, Capitals(label.Text));
        }
        finally
        {
            _capitalizing = false;
        }
    }

    internal static string Capitals(string text)
    {
        var result = new StringBuilder(text.Length);
        var inMarkup = false;
        foreach (var c in text)
        {
            inMarkup |= c == '[';
            result.Append(inMarkup ? c : char.ToUpperInvariant(c));
            inMarkup &= c != ']';
        }
        return result.ToString();
    }

    protected override void OnStarted()
    {
        if (Get<LabelWidget>() is { } label)
            label.UpperCase = true;
    }
}
