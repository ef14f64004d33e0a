namespace Corvel;

/// <summary>
/// Marks the messages that features and sync handlers receive.
/// <para>
/// Many text fields of messages carry compact lists. Their comments call them:
/// <b>item text</b>: item type, id and count joined by "#"; <b>item list text</b>: item texts joined by "|";
/// <b>id list text</b>: whole numbers joined by "|";
/// <b>pair list text</b>: key and value joined by "#", the pairs joined by "|";
/// <b>attribute list text</b>: a pair list text with <see cref="ServerCommon.GameProperty"/> numbers as keys;
/// <b>task record text</b>: id, state, progress and target joined by "#", the records joined by "|";
/// <b>placeholder values</b>: values joined by "#", value n fills "{n}";
/// <b>text key</b>: "#" and a key of the language table, or else a text shown as it stands.
/// </para>
/// <para>Points in time are seconds of the server's Unix clock, durations are seconds.</para>
/// </summary>
public interface IMessage;
