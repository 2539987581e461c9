@echo off
rem Builds everything, runs every test and checks the content.
dotnet test "%~dp0Rustland.slnx" -c Release || exit /b 1
dotnet "%~dp0tools\Check\bin\Release\net10.0\Check.dll"
