using System.Text.RegularExpressions;

namespace Tactorix.Foundation.Util;

// Helpers of the content tools.
public static partial class MyUtil
{
    /// <summary>Replaces every match of a regular expression in a text file.</summary>
    public static void ReplaceInFile(string filePath, string searchText, string replaceText) =>
        File.WriteAllText(filePath, Regex.Replace(File.ReadAllText(filePath), searchText, replaceText));

    /// <summary>The asset name of a picture file: plain characters, no blanks, no ending. Each foreign character is logged.</summary>
    public static string Check_For_ASCII_And_Spaces(string file_name)
    {
        for (var i = 0; i < file_name.Length; i++)
        {
            if (!char.IsAscii(file_name[i]))
                Log.Warning($"{file_name} has character '{file_name[i]}' at index {i} is not ASCII");
        }
        return string.Concat(file_name.Select(c => char.IsAscii(c) ? c : 'a')).Replace(' ', '_').Replace(".PNG", "").Replace(".png", "");
    }

    /// <summary>Logs which pictures of a folder and its subfolders would need another name. Moves nothing.</summary>
    public static void RenameFilesInFolderRecurcively(string pictures_folder)
    {
        var names = new HashSet<string>();
        foreach (var file in Directory.EnumerateFiles(pictures_folder, "*.png"))
        {
            var name = Path.GetFileName(file);
            var newName = Check_For_ASCII_And_Spaces(name);
            var taken = !names.Add(newName);
            if (newName == name)
                continue;
            if (taken)
                Log.Error($"Cant rename {name} to {newName}. Already Exists");
            else
                Log.Info($"Rename {name} to {newName}");
        }
        foreach (var folder in Directory.EnumerateDirectories(pictures_folder))
            RenameFilesInFolderRecurcively(folder);
    }
}
