using System.Collections.Concurrent;
using System.Globalization;
using System.Xml;
using System.Xml.Serialization;

namespace Tactorix.Config.Tables;

/// <summary>One XML serializer for each type: making one is slow.</summary>
public static class SerializerCache
{
    private static readonly ConcurrentDictionary<Type, XmlSerializer> Serializers = new();

    public static XmlSerializer GetSerializer(Type type) => Serializers.GetOrAdd(type, t => new XmlSerializer(t));
}

/// <summary>Turns records into XML texts, in which a few preferences are kept, and back. Nothing becomes the empty text.</summary>
public static class XmlUtility
{
    public static string Obj2XmlStr(object? obj, string nameSpace) => Write(obj, nameSpace);

    public static string Obj2XmlStr(object? obj) => Write(obj, "").Replace("encoding=\"utf-16\"", "encoding=\"utf-8\"");

    public static string Obj2XmlStrBase64(object? obj) => ConfigsReaderUtils.EncodeTo64(Obj2XmlStr(obj));

    public static XmlElement XmlStr2XmlDom(string xml)
    {
        var document = new XmlDocument { XmlResolver = null };
        document.LoadXml(xml);
        return document.DocumentElement!;
    }

    public static XmlElement Obj2XmlDom(object obj, string NameSpace) => XmlStr2XmlDom(Obj2XmlStr(obj, NameSpace));

    /// <summary>The empty text gives a new record.</summary>
    public static T? XmlStr2Obj<T>(string? xml) where T : class, new()
    {
        if (string.IsNullOrEmpty(xml))
            return xml == null ? null : new T();
        using var reader = XmlReader.Create(new StringReader(xml)); // forbids document types, unlike a plain text reader
        return (T?)SerializerCache.GetSerializer(typeof(T)).Deserialize(reader);
    }

    private static string Write(object? obj, string nameSpace)
    {
        if (obj == null)
            return "";
        using var writer = new StringWriter(CultureInfo.InvariantCulture);
        SerializerCache.GetSerializer(obj.GetType())
            .Serialize(writer, obj, new XmlSerializerNamespaces([new XmlQualifiedName("", nameSpace)]));
        return writer.ToString();
    }
}
