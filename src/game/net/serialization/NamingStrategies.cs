/*
 * Maps field names to map keys and back, by a strategy held in `MapOptions.NamingStrategy`.
 * DynamicMapHandler calls `OnUnpack` only for keys that it couldn't match directly, then looks the
 * result up among the field names.
 */
using System.Text;

namespace Tidewell.Serialization.MessagePack;

/// <summary>Translates between the names of fields and the keys of maps.</summary>
public interface IMapNamingStrategy
{
    string OnPack(string name);
    string OnUnpack(string name);
}

public sealed class DefaultNamingStrategy : IMapNamingStrategy
{
    public string OnPack(string name) => name;

    public string OnUnpack(string name) => name;
}

/// <summary>UserId becomes userId.</summary>
public sealed class CamelCaseNamingStrategy : IMapNamingStrategy
{
    public string OnPack(string name) => name.Length == 0 ? name : char.ToLowerInvariant(name[0]) + name[1..];

    public string OnUnpack(string name) => name.Length == 0 ? name : char.ToUpperInvariant(name[0]) + name[1..];
}

/// <summary>UserId becomes user_id. Runs of capitals can't be restored: UIState becomes uistate.</summary>
public sealed class SnakeCaseNamingStrategy : IMapNamingStrategy
{
    public string OnPack(string name)
    {
        var key = new StringBuilder();
        for (var i = 0; i < name.Length; i++)
        {
            // An underscore goes only between a lowercase letter and a capital, so in Level2Id the
            // digit prevents one and the key is level2id.
            if (i > 0 && char.IsUpper(name[i]) && char.IsLower(name[i - 1]))
                key.Append('_');
            key.Append(char.ToLower(name[i]));
        }
        return key.ToString();
    }

    public string OnUnpack(string name)
    {
        var field = new StringBuilder();
        var starts = true;
        foreach (var letter in name)
        {
            // Underscores are dropped and the letter after one is raised: user_id gives UserId.
            // The first letter is raised too, because `starts` begins as true.
            if (letter != '_')
                field.Append(starts ? char.ToUpper(letter) : letter);
            starts = letter == '_';
        }
        return field.ToString();
    }
}
