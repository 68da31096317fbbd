/*
 * Holds the chapter records, with loading and lookup left to ovFactory.
 */
namespace Game;

[FactoryMenu("Chapter Info", 180000)]
public sealed class ovChapterInfoFactory() : ovFactory<ovChapterInfo>("ChapterInfoFactory");
