/*
 * Builds the dialogs from a table and serves them by id. ReadObjectsListFromConfig loads the table
 * and passes it to Read, which turns each row into one step and appends it to the dialog with the
 * row's id. The table's columns are parallel lists, so one index across them makes up a row. Until
 * a table has been read, GetDialogById finds nothing.
 */
using System.Globalization;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Journey.Story;

public interface IJourneyDialogsStaticDataProvider : IService
{
    /// <summary>Logs a warning and returns null when there is none.</summary>
    JourneyDialogStaticData? GetDialogById(int id);
}

/// <summary>The table "Dialogs": the campaign's story.</summary>
public sealed class JourneyDialogsStaticDataProvider() : XMLHandler("Dialogs"), IJourneyDialogsStaticDataProvider
{
    private readonly Dictionary<int, JourneyDialogStaticData> _dialogStaticData = [];

    public JourneyDialogStaticData? GetDialogById(int id)
    {
        if (!_dialogStaticData.TryGetValue(id, out var dialog))
            Log.Warning($"There is no DialogStaticData with id = {id}");
        return dialog;
    }

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        // Without a table the dialogs read earlier stay, since only Read clears them.
        if (ReadXmlObjectFromZipFile<DialogConfigData>() is { } table)
            Read(table);
    }

    internal void Read(DialogConfigData table)
    {
        _dialogStaticData.Clear();
        // Rows with the ids 5, 7, 5 give dialog 5 two steps and dialog 7 one: rows of a dialog
        // needn't be adjacent, but their order is the order of its steps.
        for (var row = 0; row < table.id.Count; row++)
        {
            try
            {
                var id = int.Parse(table.id[row], CultureInfo.InvariantCulture);
                if (!_dialogStaticData.TryGetValue(id, out var dialog))
                    _dialogStaticData[id] = dialog = new(id);
                dialog.AddStep(ReadStep(table, row));
            }
            catch (Exception error)
            {
                throw new InvalidDataException($"Dialogs. error in Dialog with id {table.id[row]}\n{error.Message}", error);
            }
        }
    }

    private static JourneyDialogStepStaticData ReadStep(DialogConfigData table, int row)
    {
        // An unreadable number becomes 0 instead of an error. It doesn't sort the steps, but the
        // stage view treats the numbers below 2 as the opening of a dialog.
        var number = int.TryParse(table.step[row], CultureInfo.InvariantCulture, out var parsed) ? parsed : 0;
        var left = ReadCharacters(table.characters_left[row], Side.Left);
        var right = ReadCharacters(table.characters_right[row], Side.Right);
        // Searched among both sides. If the name stands on the left and on the right, the right
        // one speaks, as the last match wins.
        var speaker = table.speaking_character[row];
        return new()
        {
            StepNum = number,
            LeftCharacters = left,
            RightCharacters = right,
            CurrentCharacter = left.Concat(right).LastOrDefault(character => character.AnimationName == speaker)
                ?? throw new FormatException($"Step: {number}. There is no character with name {speaker} among the specified chars!"),
            AnimationType = ReadAnimation(table.active_animation[row]),
            TitleKey = table.title_key[row],
            MessageKey = table.message_key[row],
        };
    }

    /// <summary>
    /// "a, b" gives a at position 0 and b at position 1; an empty cell means that nobody stands on
    /// that side.
    /// </summary>
    private static JourneyDialogCharacterStaticData[] ReadCharacters(string? cell, Side side) => string.IsNullOrEmpty(cell)
        ? []
        : [.. cell.Split(',', StringSplitOptions.TrimEntries).Select((name, i) => new JourneyDialogCharacterStaticData(side, name, i))];

    private static ECharacterAnimationType ReadAnimation(string text)
    {
        try
        {
            return MyUtil.ParseEnum<ECharacterAnimationType>(text, ignoreCase: false);
        }
        catch (ArgumentException error)
        {
            throw new FormatException(
                $"ECharacterAnimationType. Can't parse animation type = {text} to ECharacterAnimationType\n{error.Message}", error);
        }
    }
}
