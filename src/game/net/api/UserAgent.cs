using QuorixNative;

namespace Quorix.Net;

public static class UserAgent
{
    /// <summary>The program, its version and the machine, as far as a header can say it.</summary>
    public static string Value =>
        field ??= ToAscii(
            $"{NativeUtilAndroid.ApplicationIdentifier}/{Device.Version} ({Device.System}; {Device.Model})"
        );

    static string ToAscii(string text) => string.Concat(text.Where(letter => letter is >= ' ' and <= '~'));
}

public static class RandomString
{
    const string Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    public static string Generate(int size) =>
        System.Security.Cryptography.RandomNumberGenerator.GetString(Alphabet, size);
}
