using System.Xml.Linq;

namespace Enginekit;

/// <summary>A tree of groups whose levels are set by the names of their parameters.</summary>
public sealed class AudioMixer : SceneObject
{
    private readonly List<MixerGroup> _groups = [];

    /// <summary>-80 is silence. False if there is no such parameter.</summary>
    public bool SetFloat(string parameter, float decibels)
    {
        var group = _groups.Find(g => g.Parameter == parameter);
        if (group == null)
            return false;
        group.Decibels = decibels;
        return true;
    }

    public bool GetFloat(string parameter, out float decibels)
    {
        var group = _groups.Find(g => g.Parameter == parameter);
        decibels = group == null ? 0 : group.Decibels;
        return group != null;
    }

    public MixerGroup? Group(string name) => _groups.Find(g => g.Name == name);

    /// <summary><c>&lt;group name="Effects" volume="SFXVolume"&gt;</c>, one inside the other.</summary>
    internal static AudioMixer Read(XElement e, BlueprintReader reader)
    {
        var mixer = new AudioMixer();
        mixer.ReadGroups(e, null);
        return mixer;
    }

    /// <summary><c>mixer:Sounds/Mixer/Music</c>: the mixer's path, then the group.</summary>
    internal static object FindGroup(string path, Type wanted)
    {
        var slash = path.LastIndexOf('/');
        var mixer = slash < 0 ? null : Resources.Load<AudioMixer>(path[..slash]);
        return mixer.Live()?.Group(path[(slash + 1)..]) ?? throw new FormatException($"no mixer group '{path}'");
    }

    private void ReadGroups(XElement e, MixerGroup? parent)
    {
        foreach (var child in e.Elements("group"))
        {
            var group = new MixerGroup((string?)child.Attribute("name") ?? "", (string?)child.Attribute("volume") ?? "", parent);
            _groups.Add(group);
            ReadGroups(child, group);
        }
    }
}
