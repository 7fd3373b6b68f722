namespace Tactorix.Tools.Previews;

/// <summary>A kind of content that ./preview can show. Add new ones to <see cref="PreviewCommand.Kinds"/>.</summary>
internal interface IPreviewKind
{
    /// <summary>An example and what it shows, for the command's help.</summary>
    (string Example, string Text) Help { get; }

    /// <summary>The names of all sheets that show such things together, for "--all".</summary>
    IEnumerable<string> SheetsOf(string name) => [];

    /// <summary>Puts the thing on the stage; false if the name means none of this kind.</summary>
    bool Show(string name, Stage stage);
}
