using Enginekit.Platform;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Sounds;

/// <summary>Plays the recipes below "sounds/" into clips, named like their files whatever folder they lie in. Those with "parts" are music.</summary>
internal sealed class SoundStep : IContentStep
{
    private const string Folder = "sounds/", Instruments = Folder + "_instruments.yaml";
    private const double SoundLevel = -16, MusicLevel = -17;
    private const double Inaudible = -54;

    public string Version => "4";

    public IEnumerable<ContentJob> Plan(ContentFiles files) => files.Find(Folder + "*.yaml").Where(path => path is not (Instruments or SoundMapStep.Map))
        .Select(path => new ContentJob(path, path.StartsWith(Folder + "music/", StringComparison.Ordinal) ? [path, Instruments] : [path], run => Make(run, path)) { IsSlow = true });

    private static void Make(JobRun run, string path)
    {
        if (YamlFile.Read(path, run.ReadText(path), run.Report) is not YamlMappingNode file)
            return;
        try
        {
            var isMusic = file.Children.ContainsKey(new YamlScalarNode("parts"));
            var finish = Finish.Read(file.Children.TryGetValue(new YamlScalarNode("mix"), out var mix) ? mix : null, isMusic ? MusicLevel : SoundLevel);
            var sound = isMusic ? new Score(file, ReadInstruments(run), (line, text) => run.Report.Error(YamlFile.PlaceOf(path, line), text)).Play() : Play(path, file, finish.Tail, run.Report);
            finish.Apply(sound, around: isMusic);
            if (!isMusic)
                sound = sound.UntilSilent(Inaudible);
            run.Write($"resources/NewSounds/{Path.GetFileNameWithoutExtension(path)}.qoa", QoaWriter.Write(sound.ToSamples(stereo: isMusic), isMusic ? 2 : 1, Mix.Rate));
        }
        catch (Exception e) when (e is FormatException or InvalidCastException or KeyNotFoundException)
        {
            run.Report.Error(new Place(path), e.Message);
        }
    }

    private static Mix Play(string path, YamlMappingNode layers, double tail, Report report)
    {
        var instrument = ReadInstrument(path, layers, report);
        var mix = new Mix((int)((instrument.LengthOf(0) + tail) * Mix.Rate));
        instrument.Play(mix, Pitches.FrequencyOf(69), 0, 0, 1, 0, around: false);
        return mix;
    }

    private static Dictionary<string, Instrument> ReadInstruments(JobRun run) => YamlFile.Read(Instruments, run.ReadText(Instruments), run.Report) is YamlMappingNode all
        ? all.Children.ToDictionary(c => ((YamlScalarNode)c.Key).Value!, c => ReadInstrument(Instruments, (YamlMappingNode)c.Value, run.Report))
        : [];

    private static Instrument ReadInstrument(string path, YamlMappingNode layers, Report report)
    {
        var tones = layers.Children.Select(c => (Name: ((YamlScalarNode)c.Key).Value!, c.Value)).Where(c => c.Name != "mix")
            .Select(c => Tone.Read(path, c.Name, c.Value, report)).OfType<Tone>().ToList();
        return tones.Count > 0 ? new(tones) : throw new FormatException("there is nothing to hear");
    }
}
