/*
 * Completes an answer by reflection after its rule has run, and changes the records in place.
 * `Complete` first sets what applies to the answer itself, then `Fill` and `Continue` call each
 * other down through the nested records and arrays. The fields of a type are looked up once and
 * kept in `Fields`. Records mustn't refer back to themselves, for nothing stops the descent at one
 * already visited.
 */
using System.Collections.Concurrent;
using System.Reflection;
using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>
/// Fills what a rule left open, so that no client stumbles: lists are empty and not missing, waits are not zero,
/// ends lie ahead, things have their names, a user is the one who asks, and pictures have the address at which this server answers today.
/// </summary>
static class SoundAnswer
{
    const int WaitSeconds = 60,
        LongestRetryMilliseconds = 5000;

    static readonly ConcurrentDictionary<Type, FieldInfo[]> Fields = [];

    public static void Complete(ResponseBase answer, Call call)
    {
        // Only the answer's own fields are seen here, not those of nested records. A 0 that a rule
        // set on purpose can't be told from one left open: an `IntervalSeconds` of 0 goes out as
        // 60.
        foreach (var field in FieldsOf(answer.GetType()))
        {
            if (field.FieldType == typeof(User))
                field.SetValue(answer, field.GetValue(answer) ?? call.Find<User>());
            else if (field.FieldType == typeof(int) && field.GetValue(answer) is 0)
                field.SetValue(
                    answer,
                    field.Name.EndsWith("IntervalSeconds") ? WaitSeconds
                        : field.Name == "MaxRetryAfter" ? LongestRetryMilliseconds
                        : 0
                );
        }
        // Comes last, so that a user just put in is filled too.
        Fill(answer, call);
    }

    static void Fill(object record, Call call)
    {
        if (record is CommonItem { Name: null } item)
            (item.Name, item.Description) = ItemNames.Find(call.Master, item);
        foreach (var field in FieldsOf(record.GetType()))
        {
            var value = field.GetValue(record);
            // A `DateTime?` that is null doesn't match and stays null.
            if (value is DateTime time && time == default)
                field.SetValue(record, IsAwaited(field.Name) ? call.Now.AddDays(1) : call.Now);
            else if (value is null && field.FieldType == typeof(RequestDelaySetting[]))
                field.SetValue(
                    record,
                    Enum.GetValues<RequestDelayType>().Select(type => new RequestDelaySetting { Type = type }).ToArray()
                );
            else if (value is null && field.FieldType.IsArray && record is not UserDataSet)
                field.SetValue(record, Array.CreateInstance(field.FieldType.GetElementType()!, 0));
            else if (value is string text && Pictures.IsPath(text))
                field.SetValue(record, Pictures.AddressOf(text, call.Server.Address));
            else if (value is object[] and not string[])
                foreach (var entry in (object?[])value)
                    Continue(entry, call);
            else
                Continue(value, call);
        }
    }

    /// <summary>
    /// A struct is left out: `Fill` would change a boxed copy, and the record would keep the old
    /// one.
    /// </summary>
    static void Continue(object? value, Call call)
    {
        if (value is not null && value.GetType() is { IsClass: true, IsArray: false } type && type != typeof(string))
            Fill(value, call);
    }

    /// <summary>
    /// Left open, `NextAt` or `LiveEndAt` lies a day ahead, while `CreatedAt` becomes now.
    /// </summary>
    static bool IsAwaited(string name) =>
        name.StartsWith("Next") || name.EndsWith("EndAt") || name.EndsWith("ExpiredAt") || name.EndsWith("ExpireAt");

    static FieldInfo[] FieldsOf(Type type) =>
        Fields.GetOrAdd(type, type =>
            [
                .. type.GetFields(BindingFlags.Instance | BindingFlags.Public)
                    .Where(field => !field.IsDefined(typeof(NonSerializedAttribute))),
            ]
        );
}
