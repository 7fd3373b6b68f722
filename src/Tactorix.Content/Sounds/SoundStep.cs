/*
 * Renders YAML recipes into .qoa clips. Plan makes a job for each recipe and sends it to Speak if
 * it lies in the voices folder, otherwise to Make. Make plays a single sound or a whole Score,
 * lets Finish work on the mix and hands it to Write; Speak has a Voice say the lines and writes a
 * clip for each. The exceptions that the catch filters name become errors in the report.
 */
using Enginekit.Platform;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Sounds;

/// <summary>
/// Plays the recipes below "sounds/" into clips, named like their files whatever folder they lie in. Those with "parts" are music. A file
/// of voices makes a clip of each line, such as host_nod_hello.
/// </summary>
internal sealed class SoundStep : IContentStep
{
    private const string Folder = "sounds/", Instruments = Folder + "_instruments.yaml", Voices = Folder + "voices/", Voice = "voice";
    private const double SoundLevel = -16, MusicLevel = -17;
    /// <summary>
    /// In decibels: UntilSilent cuts an end whose root mean square lies below 10^(-54/20), about
    /// 0.002 of full scale.
    /// </summary>
    private const double Inaudible = -54;

    public string Version => "4";

    /// <summary>
    /// The instruments and the map are no recipes, so they get no job here. Music takes the
    /// instruments as a second input because Make reads them for a Score.
    /// </summary>
    public IEnumerable<ContentJob> Plan(ContentFiles files) =>
        files.Find(Folder + "*.yaml").Where(path => path is not (Instruments or SoundMapStep.Map))
            .Select(path =>
                new ContentJob(path, path.StartsWith(Folder + "music/", StringComparison.Ordinal) ? [path, Instruments] : [path], run =>
                    (path.StartsWith(Voices, StringComparison.Ordinal)
                        ? (Action<JobRun, string>)Speak
                        : Make)(run, path)) { IsSlow = true });

    private static void Make(JobRun run, string path)
    {
        if (YamlFile.Read(path, run.ReadText(path), run.Report) is not YamlMappingNode file)
            return;
        try
        {
            var isMusic = file.Children.ContainsKey(new YamlScalarNode("parts"));
            // Has to be read before the sound is played, since Play lengthens the mix by Tail.
            var finish = Finish.Read(
                file.Children.TryGetValue(new YamlScalarNode("mix"), out var mix) ? mix : null, isMusic ? MusicLevel : SoundLevel);
            var sound = isMusic
                ? new Score(file, ReadInstruments(run), (line, text) => run.Report.Error(YamlFile.PlaceOf(path, line), text)).Play()
                : Play(path, file, finish.Tail, run.Report);
            finish.Apply(sound, around: isMusic);
            // Music loops, so it keeps its full length: a trimmed end would break the beat where
            // it starts over.
            Write(run, Path.GetFileNameWithoutExtension(path), isMusic ? sound : sound.UntilSilent(Inaudible), stereo: isMusic);
        }
        catch (Exception e) when (e is FormatException or InvalidCastException or KeyNotFoundException)
        {
            run.Report.Error(new Place(path), e.Message);
        }
    }

    private static void Speak(JobRun run, string path)
    {
        if (YamlFile.Read(path, run.ReadText(path), run.Report) is not YamlMappingNode file)
            return;
        foreach (var (name, speaker) in file.Children)
        {
            // Each speaker has its own try, so an error costs only the lines that this speaker has
            // left. ArgumentException is what ToDictionary throws when two keys have the same
            // text.
            try
            {
                var lines = ((YamlMappingNode)speaker).Children.ToDictionary(line => line.Key.ToString(), line => line.Value);
                if (!lines.Remove(Voice, out var recipe))
                    throw new FormatException($"\"{name}\" has no voice");
                var voice = new Voice(recipe);
                foreach (var (line, words) in lines)
                    Write(
                        run, $"{Path.GetFileNameWithoutExtension(path)}_{name}_{line}",
                        voice.Say(words.ToString()).UntilSilent(Inaudible), stereo: false);
            }
            catch (Exception e) when (e is FormatException or InvalidCastException or KeyNotFoundException or ArgumentException)
            {
                run.Report.Error(YamlFile.PlaceOf(path, name), e.Message);
            }
        }
    }

    private static void Write(JobRun run, string name, Mix sound, bool stereo) =>
        run.Write($"resources/NewSounds/{name}.qoa", QoaWriter.Write(sound.ToSamples(stereo), stereo ? 2 : 1, Mix.Rate));

    private static Mix Play(string path, YamlMappingNode layers, double tail, Report report)
    {
        var instrument = ReadInstrument(path, layers, report);
        // The held time of 0 must be the same here and in Play below, or Mix.Add could drop what
        // reaches past the end. A sound of 0.5 seconds with a tail of 0.3 gets 35280 samples.
        var mix = new Mix((int)((instrument.LengthOf(0) + tail) * Mix.Rate));
        instrument.Play(mix, Pitches.FrequencyOf(69), 0, 0, 1, 0, around: false);
        return mix;
    }

    /// <summary>
    /// If the file holds no mapping, there are no instruments, and Score refuses each line that
    /// asks for one. An instrument without tones throws, which ends the whole piece in Make.
    /// </summary>
    private static Dictionary<string, Instrument> ReadInstruments(JobRun run) =>
        YamlFile.Read(Instruments, run.ReadText(Instruments), run.Report) is YamlMappingNode all
            ? all.Children.ToDictionary(
                c => ((YamlScalarNode)c.Key).Value!, c => ReadInstrument(Instruments, (YamlMappingNode)c.Value, run.Report))
            : [];

    /// <summary>
    /// Skips "mix", which Make reads for Finish, and drops tones that Tone.Read gives back as null.
    /// </summary>
    private static Instrument ReadInstrument(string path, YamlMappingNode layers, Report report)
    {
        var tones = layers.Children.Select(c => (Name: ((YamlScalarNode)c.Key).Value!, c.Value)).Where(c => c.Name != "mix")
            .Select(c => Tone.Read(path, c.Name, c.Value, report)).OfType<Tone>().ToList();
        return tones.Count > 0 ? new(tones) : throw new FormatException("there is nothing to hear");
    }
}
