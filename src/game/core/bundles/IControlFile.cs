using System.Collections;

namespace Game;

// One of the lists that describe the bundles of a patch server: a JSON object of names and what belongs to them.
public interface IControlFile
{
    // Take a file in; false, and no change, when the text is damaged. The first unlock level replaces what is there, the others add to it.
    bool ReadFile(string text);
    bool ReadFile(string text, int index);

    object? GetFileData(string key);
    IDictionary GetEnumerator();
    string GetFileName();
}
