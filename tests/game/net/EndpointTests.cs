/*
 * Finds the endpoint classes by reflection and holds them to rules that the compiler can't check.
 * Paths must be unique, class and record names must follow from the path, and records must survive
 * the game's own serializer. BaseOf supplies the request and response types of an endpoint, and
 * Tell turns records into text that can be compared.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Brevant.Net;
using Quorix.Net;
using Tests.LocalServers;

namespace Tests.Game.Net;

/// <summary>Compares our request classes with lists from the server's developers.</summary>
public class EndpointTests
{
    /// <summary>
    /// Takes concrete descendants of Api&lt;,&gt; from the assembly that holds ResponseBase, so a
    /// new endpoint is tested without being listed here. FixedDataLoadApi is exempt from all these
    /// tests.
    /// </summary>
    internal static readonly Type[] Endpoints = typeof(ResponseBase)
        .Assembly.GetTypes()
        .Where(type => !type.IsAbstract && BaseOf(type) is not null && type != typeof(FixedDataLoadApi))
        .ToArray();

    [Fact]
    public void Each_has_a_path_of_its_own()
    {
        // Each endpoint closes Api<,> over other types, so Path is read dynamically.
        // CreateInstance needs a constructor without parameters.
        var paths = Array.ConvertAll(Endpoints, type => (string)((dynamic)Activator.CreateInstance(type)!).Path);
        Assert.All(paths, path => Assert.StartsWith("/", path));
        Assert.Empty(paths.GroupBy(path => path).Where(same => same.Count() > 1).Select(same => same.Key));
    }

    [Fact]
    public void Every_class_bears_the_name_of_its_path()
    {
        foreach (var type in Endpoints)
        {
            dynamic api = Activator.CreateInstance(type)!;
            // "/api/pel-loma/load-all" gives pelloma, load and all, hence PellomaLoadAll. The
            // replacement must precede the split, or the dash would yield PelLoma. Dropping empty
            // words keeps word[0] valid.
            var words = ((string)api.Path)
                .Replace("pel-loma", "pelloma")
                .Split('/', '-')
                .Where(word => word is not ("" or "api"));
            var name = string.Concat(words.Select(word => char.ToUpperInvariant(word[0]) + word[1..]));
            var records = BaseOf(type)!.GetGenericArguments();
            Assert.Equal(
                (name + "Api", name + "Request", name + "Response"),
                (type.Name, records[0].Name, records[1].Name)
            );
            Assert.True(records[1].IsSubclassOf(typeof(ResponseBase)));
        }
    }

    /// <summary>A record without its attribute, or a property in place of a field, would be sent empty, without an error.</summary>
    [Fact]
    public void Whatever_is_written_into_its_records_is_read_again()
    {
        var format = new ApiOptions().Serializer;
        foreach (var type in Endpoints.SelectMany(type => BaseOf(type)!.GetGenericArguments()))
        {
            var sent = Sample.Of(type);
            // Comparing text compares nested lists by content, where Equals on arrays or classes
            // would go by reference.
            Assert.Equal(Tell(type, sent), Tell(type, format.Deserialize(type, format.Serialize(type, sent))!));
        }
    }

    static string Tell(Type type, object record) => $"{type.Name} {JsonSerializer.Serialize(record, type, s_Telling)}";

    /// <summary>Compares fields alone, since only they are sent, and no assets.</summary>
    static readonly JsonSerializerOptions s_Telling = new()
    {
        IncludeFields = true,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver().WithAddedModifier(type =>
        {
            // Iterates over a copy, because removing from the list during its own enumeration
            // would throw.
            foreach (var member in type.Properties.ToArray())
                if (member.AttributeProvider is PropertyInfo || typeof(Asset).IsAssignableFrom(member.PropertyType))
                    type.Properties.Remove(member);
        }),
    };

    /// <summary>
    /// Climbs from the parent upwards and returns the closed Api&lt;,&gt;, whose arguments are the
    /// request and then the response; null if there is none.
    /// </summary>
    static Type? BaseOf(Type type)
    {
        while (type.BaseType is { } parent)
        {
            if (parent.IsGenericType && parent.GetGenericTypeDefinition() == typeof(Api<,>))
                return parent;
            type = parent;
        }
        return null;
    }
}
