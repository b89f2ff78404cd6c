using System.Reflection;

namespace Brevant;

/// <summary>A word for a value of an enum.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class EnumDescriptionAttribute(string description) : Attribute
{
    public string Description => description;
}

public static class EnumUtility
{
    /// <summary>Finds a member by its exact name; any other name is an error.</summary>
    public static T NameToEnum<T>(string name)
        where T : struct, Enum =>
        Enum.GetNames<T>().Contains(name)
            ? Enum.Parse<T>(name)
            : throw new ArgumentException($"{name} isn't a {typeof(T).Name}");
}

public static class EnumExtensions
{
    public static string GetDescription(this Enum self) =>
        self.GetType().GetField(self.ToString())?.GetCustomAttribute<EnumDescriptionAttribute>()?.Description
        ?? self.ToString();

    /// <summary>The ids of its messages, with a place for the purpose: "RegionType_Kanto_{0}".</summary>
    public static string GetEnumIdFormat(this Enum self) => $"{self.GetType().Name}_{self}_{{0}}";

    public static string GetMessageArgId(this Enum self, string arg) => string.Format(self.GetEnumIdFormat(), arg);

    /// <summary>Empty while there are no texts.</summary>
    public static string GetMessageArg(this Enum self, string arg) =>
        MessageDataManager.IsValid() ? MessageDataManager.I.GetMessage(self.GetMessageArgId(arg)) : "";

    public static string GetMessageName(this Enum self) => self.GetMessageArg("Name");
}
