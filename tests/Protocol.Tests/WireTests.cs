/*
 * Fixes the exact bytes of messages and server replies, mostly written as hex. The first half
 * reads and writes bare messages through ProtobufHelper: defaults, accepted variants, the one
 * written form, and broken or endlessly nested input. The second half covers replies, which
 * ServerReply writes as a result code followed by a value or a text and which CodedInputStream
 * reads back in the same order. The last test runs over all paths of ServerApi.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtoBuf;
using ProtobufLibrary;
using ServerCommon;
using Xunit;

namespace Protocol.Tests;

/// <summary>Messages and replies byte for byte.</summary>
public class WireTests
{
    static byte[] Bytes(string hex) => Convert.FromHexString(hex.Replace(" ", ""));

    static T Decode<T>(string hex) => ProtobufHelper.FromBytes<T>(Bytes(hex));

    static string Hex(object message) => Convert.ToHexString(ProtobufHelper.ToBytes(message));

    /// <summary>
    /// Fields that are missing keep what the constructor gave them, so level and state start at 1
    /// and not at 0. A missing nested message stays null, while a missing list is empty.
    /// </summary>
    [Fact]
    public void An_empty_body_holds_the_defaults()
    {
        Assert.Equal(1, Decode<MsgUser>("").level);
        Assert.Equal(1, Decode<MsgUserBasicInfo>("").level);
        Assert.Equal(1, (int)Decode<MsgDailyTaskInfo>("").state);
        Assert.Equal(1, (int)Decode<MsgTaskInfo>("").state);
        Assert.Equal(1, (int)Decode<MsgSevenDayTaskInfo>("").state);
        Assert.Equal(1, (int)Decode<MsgWeeklyTaskInfo>("").state);
        Assert.Equal(1, (int)Decode<MsgActivityChallengeTaskInfo>("").state);
        Assert.Equal(1, (int)Decode<NewMsgActivityChallengeTaskInfo>("").state);
        var reply = Decode<MsgPassportSignInResult>("");
        Assert.Empty(reply.entry_list);
        Assert.Null(reply.time);
        Assert.Equal("", reply.notice_text);
        Assert.Empty(Decode<List<MsgBagItem>>(""));
    }

    [Fact]
    public void Reading_takes_every_form_that_servers_write()
    {
        // Any number but 0 is true.
        Assert.True(Decode<MsgGameSetting>("10 02").close);
        // The list comes once as single elements with key 28 and once packed behind key 2A; both
        // must be read.
        Assert.Equal([3, 4], Decode<MsgSkillAction>("28 03 28 04").dodge_units);
        Assert.Equal([3, 4], Decode<MsgSkillAction>("2A 02 03 04").dodge_units);
        // Field 8 arrives twice, each time with half of the content. The parts are merged, and the
        // second does not replace the first.
        var merged = Decode<MsgPassportSignInResult>("42 02 08 05 42 02 10 07").time!;
        Assert.Equal((5, 7), (merged.now, merged.offset));
        // Field 100, which no message here knows, in every wire type: varint, eight bytes, length
        // and content, a group with its end, and four bytes. Reading must skip each by its exact
        // size to find the field behind it.
        const string UNKNOWN = "A006 9601  A106 0102030405060708  A206 03 AABBCC  A306 0801 A406  A506 01020304";
        var time = Decode<MsgTimeResult>($"08 05 {UNKNOWN} 10 07");
        Assert.Equal((5, 7), (time.now, time.offset));
        Assert.NotNull(Decode<MsgEmpty>($"08 05 {UNKNOWN}"));
    }

    [Fact]
    public void Writing_has_one_form()
    {
        // NONE is -1, and a negative number is extended to 64 bits, which takes ten bytes after
        // the key.
        Assert.Equal("10FFFFFFFFFFFFFFFFFF01", Hex(new MsgFightAction { action_type = FightActionType.NONE }));
        Assert.Equal(FightActionType.NONE, Decode<MsgFightAction>("10 FFFFFFFFFFFFFFFFFF 01").action_type);
        Assert.Equal("28032804", Hex(new MsgSkillAction { dodge_units = [3, 4] }));
        Assert.Equal("0863", Hex(Decode<MsgUserOffline>("08 63")));
        // An empty text is written all the same, as key and length 0.
        Assert.Equal("0A00", Hex(new MsgNotice()));
    }

    [Fact]
    public void A_fight_report_with_nested_hits_stays_whole()
    {
        var hit = new MsgFightAction { action_id = 1, hit_back = new() { action_id = 2, continues_hit = new() { action_id = 3, attack_action = new() { damage = 70 } } } };
        var report = new MsgFightReport { wave_list = [new() { round_list = [new() { action_list = [hit] }] }] };
        var bytes = ProtobufHelper.ToBytes(report);
        var copy = ProtobufHelper.FromBase64String<MsgFightReport>(ProtobufHelper.ToBase64String(report));
        Assert.Equal(70, copy.wave_list[0].round_list[0].action_list[0].hit_back!.continues_hit!.attack_action!.damage);
        // The inner hit must not slip up to the outer action.
        Assert.Null(copy.wave_list[0].round_list[0].action_list[0].continues_hit);
        Assert.Equal(bytes, ProtobufHelper.ToBytes(copy));
    }

    [Theory]
    [InlineData("08 80")] // a number cut off
    [InlineData("1A 05 41")] // a text beyond the end
    [InlineData("1A FFFFFFFFFFFFFFFFFF01")] // a negative length
    [InlineData("1A FFFFFFFF878080808000")] // two gigabytes, claimed in ten bytes
    [InlineData("9A06 FFFFFFFF07")] // the same in a field that nobody knows
    public void Broken_bytes_are_an_error_and_take_no_memory(string hex)
    {
        // The bound leaves room for the exception itself but not for a buffer of the claimed size.
        Assert.InRange(Allocated.By(() => Assert.ThrowsAny<Exception>(() => Decode<MsgGameSetting>(hex))), 0, 100_000);
    }

    /// <summary>
    /// .NET cannot catch a stack overflow, so without a limit on depth this test would end the
    /// whole test run instead of failing.
    /// </summary>
    [Fact]
    public void A_body_nested_without_end_is_an_error_and_no_dead_process()
    {
        var action = new List<byte>(); // built from the innermost hit outwards, so back to front
        for (var i = 0; i < 100_000; i++)
        {
            var length = action.Count;
            // 0x4A is field 9 with a length. Each pass wraps all bytes so far into one more such
            // field; with 200 bytes inside, the head is 4A C8 01.
            var head = new List<byte> { 0x4A };
            for (; length > 0x7F; length >>= 7) head.Add((byte)(length | 0x80));
            head.Add((byte)length);
            // The head is turned round because the whole list is reversed at the end. Appending
            // this way saves moving all bytes at each of the 100,000 steps.
            head.Reverse();
            action.AddRange(head);
        }
        action.Reverse();
        Assert.ThrowsAny<Exception>(() => ProtobufHelper.FromBytes<MsgFightAction>([.. action]));
        // 0x0B opens a group in field 1, and none of them is ever closed.
        Assert.ThrowsAny<Exception>(() => ProtobufHelper.FromBytes<MsgEmpty>([.. Enumerable.Repeat((byte)0x0B, 100_000)]));
    }

    [Fact]
    public void A_slice_and_a_stream_are_read_from_their_place()
    {
        var bytes = Bytes("FF 08 05 10 07 FF");
        // The FF at both ends lies outside the slice of four bytes and would spoil the message if
        // it were read.
        Assert.Equal(7, ProtobufHelper.FromBytes<MsgTimeResult>(bytes, 1, 4).offset);
        var stream = new System.IO.MemoryStream();
        stream.WriteByte(0xFF);
        ProtobufHelper.ToStream(new MsgTimeResult { now = 5 }, stream);
        Assert.Equal("FF0805", Convert.ToHexString(stream.ToArray()));
        // Writing left the position at the end, so it is set back to just behind the foreign byte.
        stream.Position = 1;
        Assert.Equal(5, ProtobufHelper.FromSteam<MsgTimeResult>(stream).now);
    }

    /// <summary>
    /// Holds a list because that is where a shallow copy would show: both notes would then share
    /// it.
    /// </summary>
    [ProtoContract]
    public class Note : ProtoObject
    {
        [ProtoMember(1)] public List<string> lines { get; set; } = [];
    }

    [Fact]
    public void A_copy_goes_its_own_way()
    {
        var note = new Note { lines = ["one"] };
        var copy = (Note)note.Clone();
        copy.lines.Add("two");
        Assert.Equal(["one"], note.lines);
        Assert.Equal(["one", "two"], copy.lines);
    }

    /// <summary>
    /// The code must be taken off the stream first, since the value starts right behind it.
    /// </summary>
    static T Reply<T>(byte[] reply)
    {
        var stream = new CodedInputStream(reply);
        Assert.Equal(ResultCode.Success, stream.Read<ResultCode>());
        return stream.Read<T>();
    }

    [Fact]
    public void A_reply_reads_back_as_it_was_written()
    {
        // 00 is success and 08 the length of the body. In it, 0A 06 opens the one element, whose
        // fields are 0A 00 for an empty text, 10 05 for the item and 20 03 for the count.
        Assert.Equal("00080A060A0010052003", Convert.ToHexString(ServerReply.Success(new List<MsgBagItem> { new() { item_id = 5, count = 3 } })));
        Assert.Equal(3, Reply<List<MsgBagItem>>(ServerReply.Success(new List<MsgBagItem> { new() { item_id = 5, count = 3 } }))[0].count);
        // One element with an empty body is still an element, and it has the defaults.
        Assert.Equal(1, Assert.Single(Reply<List<MsgUser>>(Bytes("00 02 0A 00"))).level);
        Assert.Equal(-7, Reply<int>(ServerReply.Success(-7)));
        // One byte for the code and ten for the negative number.
        Assert.Equal(11, ServerReply.Success(-7).Length);
        Assert.Equal(long.MinValue, Reply<long>(ServerReply.Success(long.MinValue)));
        Assert.Equal(0.1f, Reply<float>(ServerReply.Success(0.1f)));
        Assert.Equal(0.1, Reply<double>(ServerReply.Success(0.1)));
        Assert.Equal("ü", Reply<string>(ServerReply.Success("ü")));
        Assert.True(Reply<bool>(ServerReply.Success(true)));
        Assert.True(Reply<bool>([0, 2]));
        Assert.Throws<NotImplementedException>(() => ServerReply.Success('x'));
    }

    [Fact]
    public void A_refusal_carries_code_and_text()
    {
        // 0x68 is the code 104, and 00 the length of the missing text.
        Assert.Equal("6800", Convert.ToHexString(ServerReply.Refusal(ResultCode.MoneyNotEnough)));
        var stream = new CodedInputStream(ServerReply.Refusal(ResultCode.None, "why"));
        Assert.Equal(ResultCode.None, stream.Read<ResultCode>());
        Assert.Equal("why", stream.Read<string>());
        // A refusal with the code for success would be read as a success, so it is not allowed.
        Assert.Throws<ArgumentException>(() => ServerReply.Refusal(ResultCode.Success));
    }

    /// <summary>
    /// In turn: no code, no body after the code, one byte where five are promised, and a negative
    /// length.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("00")]
    [InlineData("00 05 08")]
    [InlineData("00 FFFFFFFFFFFFFFFFFF01")]
    public void A_reply_that_ends_early_is_an_error(string hex) =>
        Assert.ThrowsAny<Exception>(() => Reply<MsgTimeResult>(Bytes(hex)));

    [Fact]
    public void The_default_answer_serves_every_path()
    {
        // GetRawConstantValue works for constants only, so each public field of ServerApi has to
        // be a constant string.
        var paths = typeof(ServerApi).GetFields().Select(x => (string)x.GetRawConstantValue()!).ToList();
        // The lower bounds keep the loop below from passing just because hardly any path was
        // found.
        Assert.InRange(paths.Distinct().Count(), 475, int.MaxValue);
        var posted = paths.Where(x => ServerReply.TypeOf(x) is not null).ToList();
        Assert.InRange(posted.Count, 346, int.MaxValue);
        var read = typeof(CodedInputStreamExtension).GetMethod(nameof(CodedInputStreamExtension.Read))!;
        // TypeOf gives null for a path it has no answer type for, and void where no value follows
        // the code. Neither can be read as a type.
        foreach (var type in posted.Select(x => ServerReply.TypeOf(x)!).Where(x => x != typeof(void)))
        {
            var stream = new CodedInputStream(ServerReply.Success());
            Assert.True(stream.Read<ResultCode>().IsSuccess());
            // Read is generic, so it is closed over each answer type by reflection. The same
            // default bytes must give an object of exactly that type.
            Assert.IsType(type, read.MakeGenericMethod(type).Invoke(null, [stream]));
        }
        Assert.Null(ServerReply.TypeOf("/api/nowhere"));
    }
}
