/*
 * Pins down the MessagePack form of the frames between client and server. Two tests compare or
 * read literal bytes, so a renamed field or another key format fails even if this program could
 * still read its own frames. Another sends a request through MatchFrames in both directions and
 * gets it back within the answer. The last one finds the record types by reflection and serializes
 * each with its default values.
 */
using MessagePack;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;
using Tactorix.Serialization;

namespace Tactorix.Tests.Match;

/// <summary>Clients and servers of other versions must understand these frames.</summary>
public class MatchFrameTests
{
    /// <summary>
    /// 0x84 opens a map of four entries, 0xa3 to 0xa5 are texts of that many bytes, 0xc0 is nil and
    /// 0x90 an empty array. The operation goes out as a number, 4 for RefreshShop.
    /// </summary>
    [Fact]
    public void A_request_names_its_fields_and_says_nothing_with_an_empty_array() => Assert.Equal(
        [0x84, 0xa3, .. "uid"u8, 0xa3, .. "pz1"u8, 0xa5, .. "op_id"u8, 0x04, 0xa3, .. "log"u8, 0xc0, 0xa4, .. "data"u8, 0x90],
        MatchFrames.FromClient(new SocketsClientData<string[]> { uid = "pz1", op_id = SocketsClientServerEvents.RefreshShop, data = [] }));

    [Fact]
    public void An_answer_brings_the_request_back_as_it_came()
    {
        var sent = new SocketsLatencyCheckRequestData
        {
            delayes = new() { [0] = TimeSpan.FromTicks(70000), [10] = TimeSpan.Zero },
            sendDate = new(2026, 5, 4, 3, 2, 1, DateTimeKind.Utc),
        };
        var frame = MatchFrames.FromClient(new SocketsClientData<SocketsLatencyCheckRequestData>
        {
            uid = "pz7",
            op_id = SocketsClientServerEvents.LatencyCheck,
            data = sent,
        });

        var (uid, operation, data) = MatchFrames.ReadClient(frame);
        Assert.Equal("pz7", uid);
        Assert.Equal(SocketsClientServerEvents.LatencyCheck, operation);
        // A TimeSpan goes out as its ticks: 0xce starts a 32-bit number, and 0x00011170 is 70000.
        // The integer keys 0 and 10 are written as the texts "0" and "10".
        Assert.True(data.Span.IndexOf((byte[])[0x82, 0xa1, (byte)'0', 0xce, 0, 1, 0x11, 0x70, 0xa2, .. "10"u8, 0]) > 0); // texts for keys

        var (code, record) = MatchFrames.ReadServer(MatchFrames.FromServer(
            operation,
            new SocketsLatencyCheckResponseData { uid = uid, request = MatchFrames.Read<SocketsLatencyCheckRequestData>(data) }));
        var answer = MatchFrames.Read<SocketsLatencyCheckResponseData>(record);
        Assert.Equal(SocketsClientServerEvents.LatencyCheck, code);
        Assert.Equal("pz7", answer.uid);
        // Nobody has set the revision, so it has its default, -1.
        Assert.Equal(-1, answer.match_revision);
        Assert.Equal(sent.sendDate, answer.request!.sendDate);
        Assert.Equal(sent.delayes, answer.request.delayes);
    }

    [Fact]
    public void An_answer_tells_what_has_changed_and_may_leave_things_out()
    {
        // Written by hand: a response with 7 coins and a unit with "hat" under the text key 3,
        // then more fields that the checks do not look at but reading must get past. Shop and
        // revision are missing and must come out as null and -1.
        byte[] frame = [0x82, 0xa8, .. "response"u8, 0x83, 0xa5, .. "coins"u8, 0x07, 0xa4, .. "unit"u8, 0x81, 0xad, .. "applied_items"u8, 0x81, 0xa1, (byte)'3', 0xa3, .. "hat"u8,
            0xa3, .. "new"u8, 0xc3, 0xa4, .. "more"u8, 0x90];

        SocketsServerResponse answer = MatchFrames.Read<SocketsBuyUnitResponseData>(frame);

        Assert.Equal(7, answer.Coins);
        Assert.Equal("hat", answer.Unit!.applied_items[3]);
        Assert.Null(answer.Shop);
        Assert.Equal(-1, answer.match_revision);
    }

    /// <summary>A new record that lacks its codec shows here.</summary>
    [Fact]
    public void Every_record_survives_serialization()
    {
        // Generic records are left out, because they cannot be created without a type argument.
        var records = typeof(SocketsServerMessage).Assembly.GetTypes()
            .Where(type => type.Namespace == typeof(SocketsServerMessage).Namespace
                && type.IsDefined(typeof(MessagePackObjectAttribute), inherit: false) && !type.IsGenericType).ToList();
        // Without this, a filter that finds no types would let the test pass with nothing checked.
        Assert.True(records.Count > 40);
        Assert.All(records, type =>
        {
            var record = Activator.CreateInstance(type);
            var bytes = MessagePackSerializer.Serialize(type, record, RecordSerializer.Options);
            var fields = type.GetProperties().Count(field => !field.IsDefined(typeof(IgnoreMemberAttribute), inherit: true));
            // The map must have one entry for each public property that is not ignored, so fields
            // with null or default values are written too.
            Assert.Equal(fields, new MessagePackReader(bytes).ReadMapHeader());
            // Comparing bytes instead of objects works without records having to define equality.
            Assert.Equal(bytes, MessagePackSerializer.Serialize(
                type, MessagePackSerializer.Deserialize(type, bytes, RecordSerializer.Options), RecordSerializer.Options));
        });
    }
}
